import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Flag, Id, Money, Numeric } from '@/api/client/types'
import { $config } from '@/utils/config'

export interface BasicConfig {
  logo_url: string
  site_name: string
  store_user_agreement?: Flag
  wechat_auth_switch?: Flag
  /** Services can be written off in other stores than the one that sold them. */
  cross_store_verification?: Flag
}

export interface Copyright {
  wechat_status: Flag
  record_No?: string
  copyrightContext: string
  copyrightImage: string
  site_logo?: string
  site_name?: string
}

export interface ThemeSetting {
  /** The theme's number, 1 to 6. */
  status: Numeric
  navigation: Flag
}

export interface OpenAdvert {
  status?: Numeric
  type: 'pic' | 'video'
  value?: { img: string; link: string }[]
  video_link?: string
  /** Seconds of countdown. */
  time?: Numeric
  /** Hours between two adverts. */
  interval_time?: Numeric
}

/** Which parts the product details show, as designed on the server. */
export interface ProductDesign {
  navList: number[]
  openShare: number
  pictureConfig: number
  swiperDot: number
  showPrice: number[]
  isOpen: number[]
  showSvip: number
  showSpread?: number
  /** Who sees the share-to-earn card: 1 distributors, 2 everyone else, otherwise all. */
  spreadScope?: number
  showRank: number
  showService: number[]
  showReply: number
  replyNum: number
  showMatch: number
  matchNum: number
  showRecommend: number
  recommendNum: number
  menuList: number[]
  showCart: number
}

export interface CategoryDesign {
  level: number
  index: number
}

export interface ProductDesignReply {
  product_detail?: ProductDesign
  product_category?: CategoryDesign
  product_video_status?: Flag
}

export interface BrokerageSetting {
  brokerage_func_status: Numeric
  store_brokerage_statu: Numeric
  store_brokerage_price: Money
}

export interface FloatingMenuSetting {
  is_show: Flag
  /** The style, 1 to 4. */
  index: Numeric
  button: { img: string; url: string; color?: string }[]
  main_ago_image?: string
  main_after_image?: string
  /** The vertical position, in percent of the window. */
  shifting: Numeric
}

export interface Region {
  id: number
  pid: number
  label: string
  level: number
  /** Present, though perhaps empty, only when there are regions under this one. */
  children?: Region[]
}

export const getLogoConfig = () => request.get<BasicConfig>('wechat/get_logo', {}, NO_AUTH)

export const getCopyright = () => request.get<Copyright>('get_copyright', {}, NO_AUTH)

export const getColorChange = (name: string) =>
  request.get<ThemeSetting>(path`v2/diy/color_change/${name}`, {}, NO_AUTH)

export const getOpenAdvert = () => request.get<OpenAdvert>('get_open_adv', {}, NO_AUTH)

export const getProductDesign = () => request.get<ProductDesignReply>('v2/diy/product_detail', {}, NO_AUTH)

export const getBrokerageSetting = () => request.get<BrokerageSetting>('agent/brokerage', {}, NO_AUTH)

export const getFloatingMenu = () => request.get<FloatingMenuSetting>('diy/get_suspended', {}, NO_AUTH)

export const getUserAgreement = (type: string) =>
  request.get<{ title?: string; content: string }>(path`user_agreement/${type}`, {}, NO_AUTH)

/** The regions under one region; `pid` 0 gives the provinces. */
export const getRegions = (pid: Id) => request.get<Region[]>('city', { pid }, NO_AUTH)

/** Its outcome is never shown: no notice, and no sign-on page for a login that has ended. */
export const bindSpread = (spid: Id) => request.post($config.BIND_SPREAD_PATH, { spid }, { noVerify: true })
