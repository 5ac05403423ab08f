/*
 * Lists the goods of the shop's promotions and rankings. An activity is a table from picture name
 * to percentage: `offered` finds the product behind each picture, works out its price and lets the
 * route add its own fields. Pages are cut after that, so an index counts through the whole table
 * and not through one page. The counts of people and the progress figures are derived from a
 * product's sales, which makes them repeatable between calls.
 */
import type * as api from '@/api/activity'
import type { Call } from '../core/call'
import { percentOf } from '../core/money'
import { get } from '../core/routes'
import { issueRecord } from '../coupons/records'
import { COUPONS, issueById } from '../coupons/state'
import type { Picture } from '../goods/seed'
import { GOODS, listedProducts, productById, type Product } from '../goods/state'
import {
  BARGAINS,
  flashSales,
  GROUP_BUYS,
  NEWCOMER_GOODS,
  NEWCOMER_POINTS,
  PRESALES,
  slotRecord,
  type Offers,
} from './state'

/** Activity ids count from here, so that one is never taken for a product's. */
const FIRST_ACTIVITY_ID = 910
const NEWCOMER_COUPONS = [COUPONS.newcomer, COUPONS.gift, COUPONS.brand, COUPONS.bigOrder]

/** The asked page of an activity's goods, each with the fields that `more` adds. */
const offered = (
  call: Call,
  offers: Offers,
  more: (product: Product, index: number) => Partial<api.ActivityGoods> = () => ({}),
): api.ActivityGoods[] =>
  call.page(
    Object.entries(offers).map(([picture, percent], index) => {
      const product = productById(call.shop, GOODS[picture as Picture])
      // The first variant sets the price for the whole product.
      const usual = product.skus[0].price
      // The price is the percentage of the usual one, rounded to a tenth: 39.90 at 70 gives 279.3,
      // rounds to 279 and becomes 27.90. `more` comes last, so it can replace a field, as the
      // presale list does to show the product's own `id`.
      return {
        id: product.activity?.id ?? FIRST_ACTIVITY_ID + product.id,
        title: product.store_name,
        store_name: product.store_name,
        image: product.image,
        price: (Math.round((Number(usual) * percent) / 10) / 10).toFixed(2),
        product_price: usual,
        ...more(product, index),
      }
    }),
  )

/**
 * `filter` returns a new array, so the sort leaves the shop's own list in order. Equal scores keep
 * the order in which the products are listed.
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
  get<typeof api.getSeckillSlots>('seckill/index', (call) => {
    const seckillTime = flashSales(call.shop).slots().map(slotRecord)
    // Picks the first slot whose status isn't 0. The index is -1 when there is none.
    return { seckillTime, seckillTimeIndex: seckillTime.findIndex(({ status }) => status !== 0) }
  }),

  get<typeof api.getSeckillList>('seckill/list/:id', (call) => {
    const slots = flashSales(call.shop).slots()
    // An unknown slot id gives an empty list and no refusal.
    const offers = slots.find(({ id }) => id === call.number('id'))?.offers ?? {}
    // The progress stays between 20 and 94: sales of 160 leave 10 after division by 75 and show
    // 30. Only the first offer of the slot gets the frame.
    return offered(call, offers, ({ sales }, index) => ({
      percent: 20 + (sales % 75),
      activity_image: index ? '' : call.shop.url('/uploads/activities/frame.svg'),
    }))
  }),

  get<typeof api.getBargainList>('bargain/list', (call) =>
    offered(call, BARGAINS, ({ sales, skus }) => ({
      people: sales % 400,
      min_price: percentOf(skus[0].price, 50),
    })),
  ),

  get<typeof api.getCombinationList>('combination/list', (call) =>
    offered(call, GROUP_BUYS, ({ sales }, index) => ({ people: 2 + (index % 2), pink_count: sales % 900 })),
  ),

  get<typeof api.getPinkSummary>('pink', (call) => ({
    avatars: [2, 5, 7].map((avatar) => call.shop.url(`/uploads/avatars/${avatar}.svg`)),
    pink_count: 1286,
  })),

  get<typeof api.getPresaleList>('presale/list', (call) => ({
    list: offered(call, PRESALES, ({ id, skus }, index) => ({
      id,
      ot_price: skus[0].ot_price,
      presale_pay_status: [2, 1, 3][index % 3],
    })),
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
