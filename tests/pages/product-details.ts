/*
 * Lists page cases for the product page, one group per kind of goods and one for the panels opened
 * from it. The goods id selects the state, and the account decides about prices and earnings. Rows
 * without `as` run without a named account, since no default is merged in.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * `more` is appended as it stands, so it must begin with `&`: passing '&type=4' yields
 * `?id=…&type=4`.
 */
const details = (id: number, more = '') => `${ROUTES.product}?id=${id}${more}`

/**
 * Shared by rows that need the goods with many variants and a signed-in shopper. They spread it
 * first and add their own action and expected text.
 */
const apple = { url: details(GOODS.manySkus), as: 'shopper' } as const

export default [
  { name: 'details', ...apple, shows: '立即开通' },
  { name: 'details-guest', url: details(GOODS.inBundles), shows: '元气早餐组合' },
  { name: 'details-distributor', url: details(GOODS.memberPrice), as: 'distributor', shows: '最高可赚' },
  { name: 'details-promotion', url: details(GOODS.onPromotion), shows: '限时9折' },
  { name: 'details-activity', url: details(GOODS.flashSale), shows: '限时秒杀' },
  { name: 'details-sold-out', url: details(GOODS.soldOut), shows: '已售罄' },
  { name: 'details-points', url: details(GOODS.pointsItem, '&type=4'), shows: '立即兑换' },
  { name: 'details-service', url: details(GOODS.service), shows: '服务次数' },
  { name: 'details-card', url: details(GOODS.cardItem), as: 'shopper', act: tapping('展开'), shows: '收起' },
  { name: 'details-sku-mode', ...apple, act: tapping('查看大果,10斤装', '菜单'), shows: '我的收藏' },
  { name: 'details-popup', ...apple, act: tapping('立即购买'), shows: '预估到手' },
  {
    name: 'details-recipes',
    url: details(GOODS.withRecipes),
    // Clicks the text itself, unlike the neighbouring rows, which go through `tapping`.
    act: (app) => app.text('烹饪方法').click(),
    shows: '番茄炒蛋',
  },
  {
    name: 'details-offers',
    url: details(GOODS.withGifts),
    as: 'distributor',
    act: tapping('查看'),
    shows: '4件赠品',
  },
  {
    name: 'details-gifts',
    url: details(GOODS.withGifts),
    act: tapping('查看', /下单享赠品/),
    shows: '赠送积分',
  },
  { name: 'details-guarantees', ...apple, act: tapping(/^服务/), shows: '拍照即可获赔' },
  { name: 'details-parameters', ...apple, act: tapping(/^参数/), shows: '山东烟台' },
  { name: 'details-share', ...apple, act: tapping('分享商品'), shows: '海报分享' },
  { name: 'details-poster', ...apple, act: tapping('分享商品', '海报分享'), shows: '保存海报' },
] satisfies PageCase[]
