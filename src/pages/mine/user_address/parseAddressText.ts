import { addressInfo } from '@/utils/addressInfo'
import { PROVINCES, type Place } from './places'

type AddressText = Record<'name' | 'phone' | 'province' | 'city' | 'area' | 'detail', string>

const PHONE = /(?:\(?\+86\)?[- ]?|\b86-)?(1\d\d[- ]?\d{4}[- ]?\d{4}|\b0\d{2,3}-\d{7,8})(?!\d)/
const POSTCODE = /邮政?编码?[:：\s]*\d{6}|[,，\s]\d{6}\s*$/
const DECORATION = /[【】[\]]|[(（]收[)）]/g
/** Slashes and dashes divide words and regions, but belong to a door number such as 3-1. */
const DIVIDER = /([省市区县州\s])[/-]+|[/-]+(?=\s)/g
const NAME_LABEL = /(?:(?:收货|收件|联系)人(?:姓名)?|姓名)[:：\s]*/
const OTHER_LABELS =
  /(?:收货|收件|详细|所在)(?:地址|地区)|(?:收货人|收件人|联系)?(?:地址|地区|电话|手机|方式)(?:号码?)?(?=[:：\s])|市辖区/g
const SEPARATORS = /[\s,，;；:：。、|]+/g

/** Names have at most 4 characters. */
const NAME = /^[\p{Script=Han}a-z]{1,4}$/iu
const PLACE_WORD =
  /(?:[\d区县镇乡村路街道巷弄号栋幢楼层室座店站柜苑厦]|单元|[花家公技业]园|医院|公寓|广场|公司|中心|学校|大学|前台|门口|[东南西北]门)$/
const SURNAME =
  '[王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛闫段雷侯龙史陶黎贺顾毛郝龚邵万钱严覃武戴莫孔向汤欧]'
const STARTS_WITH_SURNAME = new RegExp(`^${SURNAME}.`)
const NAME_AFTER_DOOR = new RegExp(`[\\d号室楼层栋幢元](${SURNAME}\\p{Script=Han}{1,3})$`, 'u')
const DISTRICT = /^[^省\d\s]{1,4}[区县旗市]/
const CITIES = PROVINCES.flatMap((province) => province.cities)

const beginsWithDistrict = (text: string) =>
  DISTRICT.test(text) && !CITIES.some((city) => text.startsWith(city.full))

/** The text behind a place's name, whether that is spelt in full or not. */
function behind(text: string, { short, full }: Place): string | undefined {
  const name = [full, short].find((spelling) => text.startsWith(spelling))
  return name && text.slice(name.length).trimStart()
}

/**
 * The text with its province and city spelt in full, when it begins with a region. A short name
 * counts only before the next level, since people and roads are named after places too.
 */
function spellOut(text: string): string | undefined {
  for (const province of PROVINCES) {
    const inProvince = behind(text, province)
    for (const city of province.cities) {
      const head = province.full + city.full
      const afterBoth = inProvince && behind(inProvince, city)
      if (inProvince && afterBoth !== undefined) return head + afterBoth
      const rest = behind(text, city)
      if (rest !== undefined && (text.startsWith(city.full) || beginsWithDistrict(rest))) return head + rest
    }
    if (text.startsWith(province.full)) return text
  }
}

/** Finds the first region in the text, with the words before and behind it. */
function findRegion(text: string) {
  for (let start = 0; start < text.length; start++) {
    const region = addressInfo(spellOut(text.slice(start)))
    if (region) return { ...region, before: text.slice(0, start) }
  }
  // The server may know places that our table lacks; spelt in full, their endings give them away.
  for (const { 0: word, index } of text.matchAll(/\S+/g)) {
    const region = /[省市]/.test(word) ? addressInfo(text.slice(index)) : null
    if (region?.province) return { ...region, before: text.slice(0, index) }
  }
  return { province: '', city: '', district: '', detail: text, before: '' }
}

const wordsOf = (text: string) => text.split(' ').filter(Boolean)
const mayBeName = (word: string) => NAME.test(word) && !PLACE_WORD.test(word)

function findName(before: string[], after: string[]): string {
  const candidates = [...before.filter((word) => NAME.test(word)), ...after.filter(mayBeName).reverse()]
  const glued = after.map((word) => NAME_AFTER_DOOR.exec(word)?.[1] ?? '').find(mayBeName)
  return candidates.find((word) => STARTS_WITH_SURNAME.test(word)) ?? glued ?? candidates[0] ?? ''
}

/** Chinese needs no blanks; only neighbouring numbers and letters must stay apart. */
const joinWords = (words: string[]) =>
  words.reduce((text, word) => text + (/\w$/.test(text) && /^\w/.test(word) ? ' ' : '') + word, '')

/** Splits a pasted address, in whatever order and with or without labels. What it lacks stays empty. */
export function parseAddressText(pasted: string): AddressText {
  const phone = PHONE.exec(pasted)?.[1]?.replace(/[- ]/g, '') ?? ''
  const text = [PHONE, POSTCODE, DECORATION, OTHER_LABELS]
    .reduce((rest, noise) => rest.replace(noise, ' '), pasted)
    .replace(DIVIDER, '$1 ')
  const labelled = text.split(NAME_LABEL)[1]?.split(SEPARATORS)[0] ?? ''

  const region = findRegion(text.replace(NAME_LABEL, ' ').replace(SEPARATORS, ' '))
  const before = wordsOf(region.before.replace(/中国 ?$/, ''))
  const after = wordsOf(region.detail)
  const name = NAME.test(labelled) ? labelled : findName(before, after)

  const rest = [...after, ...before.filter((word) => PLACE_WORD.test(word))]
  const detail = joinWords(
    rest.map((word) => (name && word.endsWith(name) ? word.slice(0, -name.length) : word)),
  )
  return { name, phone, province: region.province, city: region.city, area: region.district, detail }
}
