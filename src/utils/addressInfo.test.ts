/*
 * Checks how an address text is split into city and district, and when it gives null.
 */
import { expect, it } from 'vitest'
import { addressInfo } from './addressInfo'

// In the 东莞市 row the next match ends in 小区, an estate, so the district stays empty.
it.each([
  ['浙江省杭州市西湖区文三路90号', '杭州市', '西湖区'],
  ['北京市朝阳区望京街1号', '北京市', '朝阳区'],
  ['上海市上海市浦东新区世纪大道', '上海市', '浦东新区'],
  ['山东省济南市市中区经四路', '济南市', '市中区'],
  ['江苏省苏州市昆山市前进路', '苏州市', '昆山市'],
  ['新疆维吾尔自治区伊犁哈萨克自治州伊宁市解放路', '伊犁哈萨克自治州', '伊宁市'],
  ['西藏自治区阿里地区噶尔县', '阿里地区', '噶尔县'],
  ['浙江省台州市路桥区银座街', '台州市', '路桥区'],
  ['广东省东莞市长安镇幸福小区', '东莞市', ''],
  ['西安市雁塔区科技路', '西安市', '雁塔区'],
])('reads %s', (text, city, district) => {
  expect(addressInfo(text)).toMatchObject({ city, district })
})

// A street alone names no city.
it.each(['', undefined, '文三路90号'])('gives nothing for %j', (text) => {
  expect(addressInfo(text)).toBeNull()
})
