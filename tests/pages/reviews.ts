/*
 * Lists page cases for reading and writing reviews. The form and detail addresses need ids from
 * the demo shop, so they are functions called with it.
 */
import { GOODS } from '#demo/catalogue/goods/state'
import { reviewsOf } from '#demo/catalogue/reviews/state'
import type { Shop } from '#demo/core/shop'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import type { PageCase } from '../support/pages'
import { addPictures } from '../support/pictures'
import { ROUTES } from '../support/routes'

const list = (id: number) => `${ROUTES.reviewList}?product_id=${id}`
const form = (shop: Shop) => {
  // The form is tied to one cart line, found through its `unique`. An order without lines would
  // throw here, before any page opens.
  const { unique } = orderByNumber(shop, ORDERS.toReview).cartInfo[0]!
  return `${ROUTES.reviewForm}?unique=${unique}&uni=${ORDERS.toReview}`
}
/**
 * Uses the first review of the goods, so the expected question depends on the order of the stored
 * reviews.
 */
const detail = (shop: Shop) => `${ROUTES.review}?id=${reviewsOf(shop, GOODS.apple)[0]!.id}`

const rows: PageCase[] = [
  { name: 'review-list', url: list(GOODS.apple), shows: '第三次回购了' },
  { name: 'review-list-empty', url: list(GOODS.virtualCard), shows: '暂无评论，去看点别的吧～' },
  { name: 'review-form', url: form, act: (app) => addPictures(app, 2), shows: '草莓' },
  { name: 'review-detail', url: detail, shows: '请问收到后能放几天？' },
  {
    name: 'review-detail-drawer',
    url: detail,
    act: async (app) => {
      // The text box lives in a dialog that this button opens, so the click must come first. The
      // long text lets the drawer be seen with a filled-in comment.
      await app.button('说说你的看法吧～').click()
      await app.dialog
        .getByRole('textbox')
        .fill('我也买了一箱，放在阴凉的地方一个星期都还很脆，孩子每天都要吃一个。')
    },
    shows: '发送',
  },
]

export default rows.map((row) => ({ as: 'shopper', ...row })) satisfies PageCase[]
