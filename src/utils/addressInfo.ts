interface ParsedAddress {
  province: string
  city: string
  district: string
  detail: string
}

const MUNICIPALITY = /^(?:(?:北京|天津|上海|重庆)市|(?:香港|澳门)特别行政区)/
const PROVINCE = /^(?:[^市区县]{2,3}省|(?:内蒙古|广西|西藏|宁夏|新疆).{0,3}?自治区)/
const CITY = /^[^区县]{2,10}?(?:自治州|地区|盟|市)/
// An estate (小区, 社区) or a market (市场, 超市) is no district.
const DISTRICT = /^\D[^\d路街]{0,13}?(?:(?<word>小区|社区|超市|市场)|区|县|旗|市)/

/** Splits the address text of the map chooser. Null when it names no city. */
export function addressInfo(text: string | null | undefined): ParsedAddress | null {
  let rest = (text ?? '').replace(/^\s*(?:中国)?/, '')

  function take(pattern: RegExp): string {
    const match = pattern.exec(rest)
    if (!match || match.groups?.word) return ''
    rest = rest.slice(match[0].length).trimStart()
    return match[0]
  }

  const municipality = take(MUNICIPALITY)
  const province = municipality || take(PROVINCE)
  // A municipality is its own city, and some maps write it twice.
  const city = municipality ? take(MUNICIPALITY) || municipality : take(CITY)
  if (!city) return null
  const district = take(DISTRICT)
  return { province, city, district, detail: rest }
}
