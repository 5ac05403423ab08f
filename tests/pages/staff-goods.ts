/*
 * Defines the page cases for the staff goods pages. Each row pairs an address with a staff
 * account, an optional act on the open app and a text that the page should then show. Every
 * address here is a plain string fixed when the module loads, so no row changes the shop
 * beforehand. The helpers below return functions of the app, which lets a row name its steps
 * without running them. The export puts a common prefix before the names.
 */
import { GOODS, storeProductId } from '#demo/catalogue/goods/state'
import type { App } from '../support/app'
import { tapping, type PageCase } from '../support/pages'
import { asStaff } from '../support/staff'
import { editGoods, GOODS_ROUTES, pickOption, tick } from '../support/staffGoods'

const { list, prices, storePrices, stocks, publish } = GOODS_ROUTES
const manager = asStaff('storeOwner')
const admin = asStaff('admin')

/**
 * Without an entry, only the product name is passed on, as in the "sheet" row, which expects the
 * sheet itself; the other rows name the entry to open in it.
 */
const editing = (name: string, entry?: string) => (app: App) => editGoods(app, name, entry)

/**
 * Buttons are optional: "list-batch" passes none, so the last tap loops over nothing and batch
 * mode stays open with its ticks.
 */
const inBatch =
  (names: string[], ...buttons: string[]) =>
  async (app: App) => {
    // Ticking needs the rows in place, so the replies are awaited before batch mode is switched
    // on.
    await app.settled()
    await app.tap('批量操作')
    await tick(app, ...names)
    await app.tap(...buttons)
  }

/**
 * Stops with the validity settings just tapped; "publish-times-card" goes on from there and
 * confirms them.
 */
async function timesCard(app: App) {
  await pickOption(app, '商品类型', '次卡商品')
  await app.screen.getByRole('radio', { name: '固定有效期' }).click()
  await app.tap(/^时效设置/)
}

const rows: PageCase[] = [
  { name: 'list', url: list, ...manager, shows: '门店手作碱水包' },
  { name: 'list-batch', url: `${list}?type=1`, ...admin, act: inBatch(['全选']), shows: '全选(20)' },
  { name: 'sheet', url: list, ...manager, act: editing('碱水包'), shows: '商品标签' },
  { name: 'category', url: list, ...manager, act: editing('碱水包', '商品分类'), shows: '烘焙坊' },
  { name: 'labels', url: list, ...manager, act: editing('碱水包', '商品标签'), shows: '有机认证' },
  { name: 'price', url: list, ...manager, act: editing('碱水包', '修改价格'), shows: '成本价' },
  { name: 'store-price', url: list, ...manager, act: editing('番茄', '修改价格'), shows: '13.44~20.16' },
  { name: 'stock', url: list, ...manager, act: editing('碱水包', '修改库存'), shows: '剩余库存' },
  {
    name: 'prices',
    url: `${prices}?id=${GOODS.orange}&storeNum=1`,
    ...admin,
    shows: '10斤装',
  },
  {
    name: 'prices-batch',
    url: `${prices}?id=${GOODS.orange}&storeNum=1`,
    ...admin,
    act: inBatch(['5斤装'], '批量修改'),
    shows: '修改价格/库存',
  },
  {
    name: 'store-prices',
    url: `${storePrices}?id=${storeProductId(GOODS.yogurt, 1)}`,
    ...manager,
    shows: '蓝莓',
  },
  { name: 'stocks', url: `${stocks}?id=${GOODS.ownManySpecs}&storeNum=0`, ...manager, shows: '分享装' },
  { name: 'publish', url: publish, ...manager, shows: '普通商品' },
  {
    name: 'publish-freight',
    url: publish,
    ...manager,
    act: (app) => app.tap('展开').then(() => pickOption(app, '运费设置', '固定邮费')),
    shows: '固定运费',
  },
  {
    name: 'publish-brand',
    url: publish,
    ...manager,
    act: tapping(/^商品品牌/, '禾岚厨房'),
    shows: '手作点心',
  },
  { name: 'publish-period', url: publish, ...manager, act: timesCard, shows: '结束时间' },
  {
    name: 'publish-times-card',
    url: publish,
    ...manager,
    act: (app) => timesCard(app).then(() => app.tap('确定')),
    shows: /00:00:00 - .* 23:59:59/,
  },
]

/**
 * The name comes after the spread, so it replaces the short one: "list" becomes
 * "staff-goods-list".
 */
export default rows.map((row) => ({ ...row, name: `staff-goods-${row.name}` }))
