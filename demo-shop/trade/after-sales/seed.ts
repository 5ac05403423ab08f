/*
 * Gives certain demo orders their after-sales records, so that each stage can be seen. A seed is
 * opened with `openSale` as a shopper's application would be, then marked as refunded if it should
 * be, and last gets its remaining fields through `updateSale`. Parcel times count back from the
 * present and record times forward from the order's own.
 */
import { goodsPicture } from '../../catalogue/goods/state'
import type { Picture } from '../../catalogue/goods/table'
import { DAY, HOUR, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import type { Order } from '../orders/order'
import { APPLY, markRefunded, openSale, updateSale } from './record'
import { STAGE, type AfterSale } from './sale'

interface Seed extends Partial<AfterSale> {
  /** The line's place in the order, and the pieces. */
  of: [number, number]
}

const pictures = (shop: Shop, drawing: Picture) =>
  ['-2', '-3'].map((view) => goodsPicture(shop, drawing, view))

const parcel = (shop: Shop, drawing: Picture, time: number) => ({
  ...{ company: '青禾速运', number: 'QH7310068215', note: '已按原包装寄回，内附冰袋', time },
  pictures: pictures(shop, drawing),
})

// prettier-ignore
const SEEDS: Record<string, ((shop: Shop) => Seed[]) | undefined> = {
  inAfterSales: (shop) => [
    { of: [3, 1], reason: '不想要了', withdrawn: true },
    { of: [3, 1], reason: '商品与描述不符', stage: STAGE.refused, refusal: '请补充商品的实拍照片' },
    { of: [4, 1], reason: '不想要了', apply_type: APPLY.inStore, stage: STAGE.awaitingGoods },
    { of: [1, 2], reason: '商品质量问题', apply_type: APPLY.byExpress, stage: STAGE.goodsSent, parcel: parcel(shop, 'beef', now() - DAY) },
    { of: [2, 1], reason: '商家发错货', apply_type: APPLY.byExpress, stage: STAGE.awaitingGoods },
    { of: [0, 1], reason: '商品破损', note: '有一盒在路上压坏了', pictures: pictures(shop, 'strawberry') },
  ],
  atTheStore: (shop) => [
    { of: [2, 1], reason: '商品破损', note: '有两个碰伤了', stage: STAGE.refunded },
    { of: [1, 1], reason: '商家发错货', apply_type: APPLY.byExpress, stage: STAGE.goodsSent, parcel: { ...parcel(shop, 'milk', now() - 6 * HOUR), note: '未拆封，已按原包装寄回' } },
    { of: [0, 1], reason: '商品质量问题', note: '有一份熟过头了', apply_type: APPLY.byExpress, pictures: pictures(shop, 'tomato') },
  ],
  refunded: (shop) => [
    { of: [0, 2], reason: '商品质量问题', note: '收到时已经化冻', apply_type: APPLY.byExpress, stage: STAGE.refunded, parcel: parcel(shop, 'shrimp', now() - 10 * DAY) },
  ],
}

/** Gives the seeded order of this name its after-sales records, if it has any. */
export function seedAfterSales(shop: Shop, order: Order, name: string): void {
  // A name without seeds does nothing. `of` is split off here, so `fields` holds only what belongs
  // in the record.
  SEEDS[name]?.(shop).forEach(({ of: [place, cart_num], ...fields }, index) => {
    const chosen = [{ cart_id: order.cartInfo[place]?.id ?? 0, cart_num }]
    // Each seed is an hour later than the one before: the third, at index 2, falls two days and
    // two hours after the order. Newest-first lists therefore show the seeds from last to first.
    const sale = openSale(order, chosen, { time: order.times.add + 2 * DAY + index * HOUR })
    // Runs before the seed's fields are written, while the record still has the stage that
    // `openSale` gave it.
    if (fields.stage === STAGE.refunded) markRefunded({ order, sale })
    updateSale({ order, sale }, fields)
  })
}
