// The blocks that each kind of page draws in its list. Any other name draws nothing.

const EVERYWHERE = [
  'coupon',
  'goodList',
  'hotspot',
  'menus',
  'pictureCube',
  'promotionList',
  'swipers',
  'titles',
]
const CONTENT = [
  'articleList',
  'blankPage',
  'customerService',
  'follow',
  'guide',
  'news',
  'storeList',
  'swiperBg',
]
const SHOPPING = ['bargain', 'combination', 'newVip', 'pointsMall', 'presale', 'ranking', 'seckill']
const PERSONAL = ['signIn', 'userInfor']
const HOME_ONLY = ['customComponent', 'liveZone', 'memberCard', 'shopApply', 'trainZone']

export const HOME_BLOCKS = [...EVERYWHERE, ...CONTENT, ...SHOPPING, ...PERSONAL, ...HOME_ONLY]
export const SPECIAL_BLOCKS = [...EVERYWHERE, ...CONTENT, ...SHOPPING, ...PERSONAL, 'richText', 'videos']
export const OFFICIAL_BLOCKS = [...EVERYWHERE, ...CONTENT, 'richText', 'videos']
/** The page hands `DesignBlocks` its own `levelGoods` beside these. */
export const LEVEL_UPGRADE_BLOCKS = [...EVERYWHERE, 'richText']

/** Drawn above the list of the home and special pages, in this order. */
export const TOP_BLOCKS = ['homeComb', 'headerSerch', 'tabNav']
