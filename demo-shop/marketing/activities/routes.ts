/*
 * Answers the requests for lists of activities and puts the detail routes in front of them. Flash
 * sales, bargains, group buys and newcomer goods share `offered`, which prices the entries and
 * cuts out the page, while `more` adds what one activity needs. Presales and rankings start from
 * products and keep the SKU's own price. Figures such as a bargain's `people` are remainders of
 * `sales`, so they stay the same until the sales change.
 */
import type * as api from '@/api/marketing/activity'
import type { Product } from '../../catalogue/goods/product'
import { GOODS, listedProducts, productById } from '../../catalogue/goods/state'
import type { Call } from '../../core/call'
import { percentOf } from '../../core/money'
import { get } from '../../core/routes'
import { issueRecord } from '../coupons/records'
import { COUPONS, issueById } from '../coupons/state'
import { activityDetailRoutes } from './details'
import { entriesOf, groupSize, priceIn, type Entry } from './entries'
import {
  BARGAINS,
  flashSales,
  GROUP_BUYS,
  NEWCOMER_GOODS,
  NEWCOMER_POINTS,
  slotRecord,
  type Offers,
} from './state'

/**
 * The order here is the order of the reply, and the ids are paged before their products are looked
 * up.
 */
const PRESALES = [GOODS.crab, GOODS.presaleUpcoming, GOODS.presaleEnded, GOODS.presaleRunning]
const NEWCOMER_COUPONS = [COUPONS.newcomer, COUPONS.gift, COUPONS.brand, COUPONS.bigOrder]

/** The asked page of an activity's goods, each with the fields that `more` adds. */
const offered = (
  call: Call,
  offers: Offers,
  more: (product: Product, index: number, entry: Entry) => Partial<api.ActivityGoods> = () => ({}),
): api.ActivityGoods[] =>
  call.page(
    entriesOf(call.shop, offers).map((entry, index) => {
      // Entries are mapped before the page is cut, so `index` counts from the start of the
      // activity, not of the page.
      const { id, product } = entry
      return {
        id,
        title: product.store_name,
        store_name: product.store_name,
        image: product.image,
        price: priceIn(entry, product.skus[0]),
        product_price: product.skus[0].price,
        ...more(product, index, entry),
      }
    }),
  )

/**
 * Leaves out goods with a `product_type` and ids from 201 up, which drops the wholesale cases and
 * the stores' own goods. Sorting is done on the array that `filter` made, so the list it came from
 * keeps its order; goods with equal scores stay in that order.
 */
const topThree = (call: Call, score: (product: Product) => number): api.ActivityGoods[] =>
  listedProducts(call.shop)
    .filter(({ id, product_type }) => !product_type && id < GOODS.wholesaleCase)
    .sort((a, b) => score(b) - score(a))
    .slice(0, 3)
    .map(({ id, store_name, image, skus: [{ price, ot_price }] }) => ({
      id,
      store_name,
      image,
      price,
      ot_price,
    }))

export const activityRoutes = [
  ...activityDetailRoutes,

  get<typeof api.getSeckillSlots>('seckill/index', (call) => {
    const seckillTime = flashSales(call.shop).slots().map(slotRecord)
    // Points to the first slot whose status is not 0: statuses 0, 1, 2 give index 1. If all are 0,
    // the index is -1.
    return { seckillTime, seckillTimeIndex: seckillTime.findIndex(({ status }) => status !== 0) }
  }),

  get<typeof api.getSeckillList>('seckill/list/:id', (call) => {
    const slots = flashSales(call.shop).slots()
    // An unknown slot id leads to an empty list, not to a refusal.
    const offers = slots.find(({ id }) => id === call.number('id'))?.offers ?? {}
    // The percentage runs from 20 to 94: 160 sales give 20 + 10 = 30. Only the first of the slot's
    // goods gets the frame, and on later pages none does.
    return offered(call, offers, ({ sales }, index) => ({
      percent: 20 + (sales % 75),
      activity_image: index ? '' : call.shop.url('/uploads/activities/frame.png'),
    }))
  }),

  get<typeof api.getBargainList>('bargain/list', (call) =>
    offered(call, BARGAINS, ({ sales, skus }) => ({
      people: sales % 400,
      min_price: percentOf(skus[0].price, 50),
    })),
  ),

  get<typeof api.getCombinationList>('combination/list', (call) =>
    offered(call, GROUP_BUYS, ({ sales }, _, entry) => ({
      people: groupSize(entry),
      pink_count: sales % 900,
    })),
  ),

  get<typeof api.getPinkSummary>('pink', (call) => ({
    avatars: [2, 5, 7].map((avatar) => call.shop.url(`/uploads/avatars/${avatar}.png`)),
    pink_count: 1286,
  })),

  get<typeof api.getPresaleList>('presale/list', (call) => ({
    list: call.page(PRESALES).map((id) => {
      const { store_name, image, presale_pay_status, skus } = productById(call.shop, id)
      return { id, store_name, image, presale_pay_status, price: skus[0].price, ot_price: skus[0].ot_price }
    }),
  })),

  get<typeof api.getNewcomerOffer>('diy/newcomer_list', (call) => ({
    newcomer_coupon: NEWCOMER_COUPONS.map((id) =>
      issueRecord(call.shop, call.visitor, issueById(call.shop, id)),
    ),
    newcomer_products: offered(call, NEWCOMER_GOODS),
    newcomer_integral: NEWCOMER_POINTS,
  })),

  get<typeof api.getRankings>('diy/product_rank', (call) => ({
    sales: topThree(call, ({ sales }) => sales),
    collect: topThree(call, ({ sales }) => sales % 500),
    star: topThree(call, ({ star }) => Number(star)),
  })),
]
