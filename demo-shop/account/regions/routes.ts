/*
 * Serves the region tree level by level, matches a written address to regions and turns
 * coordinates into a place. The geocoder knows only its landmarks and picks the nearest, however
 * far away it is.
 */
import type { getCityList, getGeoAddress } from '@/api/account/address'
import type { getRegions } from '@/api/content/site'
import { refuse } from '../../core/call'
import { get } from '../../core/routes'
import { matchRegions, regionsUnder } from './tree'

/** The geocoder answers with the nearest of these. */
const LANDMARKS = [
  { lat: 30.2795, long: 120.1265, names: '浙江省 杭州市 西湖区 翠苑街道 文三路数字生活街区' },
  { lat: 30.2545, long: 120.1645, names: '浙江省 杭州市 上城区 湖滨街道 湖滨步行街' },
  { lat: 30.2085, long: 120.2115, names: '浙江省 杭州市 滨江区 西兴街道 星光大道' },
  { lat: 30.2805, long: 120.0035, names: '浙江省 杭州市 余杭区 仓前街道 梦想小镇' },
  { lat: 31.2385, long: 121.4905, names: '上海市 上海市 黄浦区 外滩街道 外滩' },
  { lat: 39.9145, long: 116.4115, names: '北京市 北京市 东城区 东华门街道 王府井大街' },
]

export const regionRoutes = [
  get<typeof getRegions>('city', (call) => regionsUnder(call.number('pid'))),

  get<typeof getCityList>('v2/cityList', (call) => {
    // Names match by their beginning, so "浙江/杭州" yields the province and the city. A partial match
    // is returned; only an unmatched first name is refused.
    const regions = matchRegions(call.text('address').split('/'))
    return regions.length ? regions : refuse('地址暂未录入，请手动选择')
  }),

  get<typeof getGeoAddress>('geoLbscoder', (call) => {
    const [lat, long] = call.text('location').split(',').map(Number)
    // Missing or unreadable parts become undefined or NaN, which this test catches.
    if (!lat || !long) refuse('请提供经纬度')
    // Measured in plain degrees, which only serves to rank the landmarks: 30.28,120.01 is about
    // 0.007 from 梦想小镇 and 0.117 from 文三路.
    const distance = (place: { lat: number; long: number }) => Math.hypot(place.lat - lat, place.long - long)
    const nearest = LANDMARKS.reduce((best, place) => (distance(place) < distance(best) ? place : best))
    const [province, city, district, title, recommend] = nearest.names.split(' ')
    return {
      address_component: { province, city, district },
      address_reference: { town: { title } },
      formatted_addresses: { recommend },
    }
  }),
]
