/*
 * Serves the checkout from preview to order. Confirming copies the chosen lines under a new key,
 * computing prices that copy again whenever the choices change, and creating turns it into an
 * order and marks the key as used. `billOf` stands behind the amounts in all three, so they agree
 * as long as the choices, goods and settings do. The remaining routes help the user choose: ways
 * of delivery, coupons, add-on goods, and whether a product is bought or reported.
 */
import { randomUUID } from 'node:crypto'
import type * as api from '@/api/trade/checkout'
import type { getReportFlow } from '@/api/report'
import { addressesOf } from '../../account/addresses/state'
import { userById } from '../../account/users/state'
import { listItem } from '../../catalogue/goods/records'
import { productById, products, stockOf } from '../../catalogue/goods/state'
import { storeById } from '../../catalogue/stores/state'
import { refuse, type Call } from '../../core/call'
import { get, post } from '../../core/routes'
import type { Shop } from '../../core/shop'
import { heldRecord } from '../../marketing/coupons/records'
import { usableCoupons } from '../../marketing/coupons/state'
import { unclaimedPrize } from '../../marketing/lottery/state'
import { receiverOf } from '../../partners/reports/partners'
import { startReport } from '../../partners/reports/steps'
import { assertBuyable, cartLines, linesById, removeLines } from '../cart/state'
import type { CartLine } from '../cart/types'
import { activityIds } from '../orders/order'
import { isFirstOrder, placeOrder } from '../orders/state'
import { priceOrder, type Bill } from './pricing'
import { checkoutSettings, ORDER_TYPE, previews, PRODUCT_TYPE, type Preview } from './state'

/**
 * The API module is imported for its types alone and can't supply the value, so the text is
 * repeated here and checked against the constant's type.
 */
const OUT_OF_RANGE: typeof api.OUT_OF_RANGE_MESSAGE = '地址有误、商家自配未开启、不在配送范围内!'

const isDeliverable = (shop: Shop, line: CartLine) =>
  !checkoutSettings(shop).undeliverable.includes(line.productId)

/** The chosen address. A store delivers within its own city only. */
function chosenAddress(call: Call) {
  // Searches the user's own addresses. An unknown id gives undefined, and it is left to
  // `createOrder` to insist on an address.
  const address = addressesOf(call.shop, call.uid).find(({ id }) => id === call.number('addressId'))
  const store = call.number('shipping_type') === 3 && storeById(call.shop, call.number('store_id'))
  // Looks for the city's name inside the store's address text. A store without an address
  // therefore refuses every chosen address.
  if (address && store && !store.address?.includes(address.city)) refuse(OUT_OF_RANGE)
  return address
}

/**
 * Undefined when the id isn't among the coupons the user can use now; callers compare that with
 * `couponId` to tell "none chosen" from "not usable".
 */
const chosenCoupon = (call: Call) =>
  usableCoupons(call.shop, call.uid).find(({ id }) => id === call.number('couponId'))

/** Prices the deliverable lines under the choices that the call carries. */
function billOf(call: Call, lines: CartLine[], coupon = chosenCoupon(call)): Bill {
  const { shop, uid } = call
  // Lines left out here count towards neither the total, the coupon nor free postage.
  const deliverable = lines.filter((line) => isDeliverable(shop, line))
  return priceOrder(shop, uid, deliverable, {
    shippingType: call.number('shipping_type'),
    storeId: call.number('store_id'),
    coupon: coupon?.issue,
    usePoints: Boolean(call.number('useIntegral')),
    useVoucher: Boolean(call.number('useVoucher')),
    isFirstOrder: isFirstOrder(shop, uid),
  })
}

/**
 * The preview behind the key in the path. An unknown key has no `uid` and so fails the same test
 * as another user's key. A key that has become an order can be neither priced nor ordered again.
 */
function askedPreview(call: Call): Preview {
  const preview = previews(call.shop).get(call.text('key'))
  if (preview?.uid !== call.uid) refuse('订单已过期，请刷新当前页面')
  if (preview.ordered) refuse('订单已生成，请勿重复提交')
  return preview
}

/**
 * Reads the lines as they are now, whereas `askedPreview` gives the copy made at confirmation.
 */
const askedLines = (call: Call) => linesById(call.shop, call.uid, call.text('cartId'))

/**
 * Shared by the preview and the computed amounts, so both report the same shortfalls.
 */
const thresholds = (shop: Shop, bill: Bill) => ({
  storePostageDiscount: bill.postageSaving.toFixed(2),
  storeFreePostage: checkoutSettings(shop).freePostageFrom,
  poorFreeShipping: bill.missingForFreePostage.toFixed(2),
  poorDeliveryPrice: bill.missingForStore.toNumber(),
})

/**
 * Builds the answer for the confirmation page. The money comes from the deliverable lines, the
 * list of goods from all of them.
 */
function previewRecord(call: Call, orderKey: string, lines: CartLine[]): api.OrderConfirmInfo {
  const { shop, uid } = call
  const user = userById(shop, uid)
  const address = chosenAddress(call)
  // Refuses rather than quietly showing a price without the coupon the user picked.
  if (call.number('couponId') && !chosenCoupon(call)) refuse('优惠券不可用')
  const bill = billOf(call, lines)
  // A second pricing, of all lines and without choices, so that goods left out of the bill can
  // still be listed. Those whose id isn't in the bill are marked invalid.
  const items = priceOrder(shop, uid, lines).lines.map(({ item }) =>
    bill.lines.some((line) => line.item.id === item.id)
      ? item
      : { ...item, is_valid: 0, invalid_desc: '该商品不支持配送到当前地址' },
  )
  // One form per order: the first that a deliverable product has.
  const form = bill.lines.find(({ product }) => product.form)?.product.form
  const isReservation = bill.productType === PRODUCT_TYPE.reservation
  // `valid_count` leaves out gifts and undeliverable goods, though `cartInfo` lists them. A
  // missing address or reservation goes out as an empty list.
  return {
    orderKey,
    type: bill.type,
    product_type: bill.productType,
    ...activityIds(bill),
    cartInfo: [...items, ...bill.gifts.items],
    valid_count: bill.lines.length,
    priceGroup: {
      totalPrice: bill.goods.toFixed(2),
      sumPrice: bill.listTotal.toFixed(2),
      vipPrice: bill.member.toFixed(2),
      couponPrice: bill.coupon.toFixed(2),
      firstOrderPrice: bill.firstOrder.toFixed(2),
      storePostage: bill.postage.toFixed(2),
      ...thresholds(shop, bill),
    },
    userInfo: {
      integral: user.integral,
      real_name: user.real_name,
      record_pone: user.phone,
      level_name: user.vip_name,
      level_discount: user.is_money_level ? 9 : 100,
    },
    integral_ratio_status: 1,
    voucher_status: 1,
    voucher_balance: user.voucher_balance,
    svip_status: Boolean(user.is_money_level),
    svip_price: bill.memberCouldSave.toFixed(2),
    whole_free_shipping: 1,
    upgrade_addr: Number(checkoutSettings(shop).outdatedAddresses.includes(address?.id ?? 0)),
    addressInfo: address ?? [],
    reservationInfo: isReservation
      ? { reservation_type: 2, reservation_time_id: 0, cart_num: lines[0]?.num }
      : [],
    custom_form: Object.fromEntries(form?.fields.map((field) => [field.timestamp, field]) ?? []),
    custom_form_title: form?.title ?? '',
    system_form_type: 0,
  }
}

/**
 * Makes the order and returns its number. The refusals written here stand before `placeOrder`, so
 * a failed attempt places nothing and leaves the key open for another try.
 */
function createOrder(call: Call): string {
  const { shop, uid } = call
  const preview = askedPreview(call)
  const { custom_form, real_name, phone, mark } = call.input<api.OrderCreateRequest>()
  const address = chosenAddress(call)
  const coupon = chosenCoupon(call)
  // Priced afresh from the preview's lines, so no amount from an earlier answer is relied on.
  const bill = billOf(call, preview.lines)
  const isReport = Boolean(call.number('report'))

  if (!bill.lines.length) refuse('没有可配送的商品')
  // Goods that aren't physical can be ordered without an address.
  if (!address && bill.productType === PRODUCT_TYPE.physical) refuse('请选择收货地址')
  // Also met when the coupon is usable but saves nothing on these lines, or when a first-order
  // saving takes its place.
  if (call.number('couponId') && bill.coupon.eq(0)) refuse('选择的优惠券无效')
  // With a minimum of 30 and goods worth 22.50, the message asks for 7.50 more.
  if (bill.missingForStore.gt(0)) refuse(`还差${bill.missingForStore.toFixed(2)}元起送`)
  // `priceOrder` caps the points used as a deduction at the user's balance, but not a price in
  // points, so that is checked here.
  if (bill.payablePoints > userById(shop, uid).integral) refuse('积分不足')
  if (isReport && !userById(shop, uid).is_store_owner) refuse('只有门店可以提交进货单')
  const bought = preview.lines.filter((line) => isDeliverable(shop, line))
  // The lines are copies from the time of the preview; stock, quotas and limits may have changed
  // since.
  for (const line of bought) assertBuyable(shop, line)
  // Looked up before the order exists and linked to it below, once it has an id.
  const prizes = bought.flatMap(({ offer, productId }) =>
    offer?.orderType === ORDER_TYPE.prize ? unclaimedPrize(shop, uid, offer.id, productId) : [],
  )

  // Name and phone come from the address when there is one, and from what the user typed
  // otherwise.
  const order = placeOrder(shop, uid, bill, {
    ...{ custom_form, mark },
    coupon_id: coupon?.id ?? 0,
    pink_id: call.number('pinkId'),
    store_id: call.number('store_id'),
    shipping_type: call.number('shipping_type'),
    store_delivery_type: call.number('is_store_delivery_type'),
    real_name: address?.real_name ?? real_name,
    user_phone: address?.phone ?? phone,
    user_address:
      address && [address.province, address.city, address.district, address.street, address.detail].join(' '),
  })
  for (const prize of prizes) prize.oid = order.id
  if (isReport) startReport(shop, order)
  // Set after the order is placed, because from here on `askedPreview` refuses the key.
  preview.ordered = true
  // Matches by id, since the preview's lines are copies. Undeliverable lines weren't bought and
  // stay in the cart.
  removeLines(shop, (line) => bought.some(({ id }) => id === line.id))
  return order.order_id
}

export const checkoutRoutes = [
  get<typeof getReportFlow>('report/flow', (call) => {
    const id = call.number('product_id')
    // The test for an id comes before `productById`, so a call without a product gets the normal
    // flow.
    const reports =
      userById(call.shop, call.uid).is_store_owner && id && productById(call.shop, id).isReportGoods
    return reports ? { flow: 'report', contact: receiverOf(call.shop, call.uid) } : { flow: 'normal' }
  }),

  post<typeof api.checkShipping>('order/check_shipping', (call) => {
    const allowed = askedLines(call).map((line) => productById(call.shop, line.productId).delivery_type)
    // Keeps the ways that all lines share: one line offering 1 and 2 and another offering 2 and 3
    // leave just 2.
    return { type: [1, 2, 3].filter((type) => allowed.every((types) => types.includes(String(type)))) }
  }),

  post<typeof api.confirmOrder>('order/confirm', (call) => {
    // A deep copy, because `changeLine` edits lines in place and would otherwise alter the preview
    // too.
    const preview = { uid: call.uid, lines: structuredClone(askedLines(call)), ordered: false }
    // A UUID without its hyphens, 32 characters long.
    const orderKey = randomUUID().replaceAll('-', '')
    previews(call.shop).set(orderKey, preview)
    return previewRecord(call, orderKey, preview.lines)
  }),

  post<typeof api.computeOrder>('order/computed/:key', (call) => {
    const bill = billOf(call, askedPreview(call).lines)
    const result = {
      pay_price: bill.payable.toFixed(2),
      pay_integral: bill.payablePoints,
      pay_postage: bill.postage.toFixed(2),
      coupon_price: bill.coupon.toFixed(2),
      deduction_price: bill.pointsSaving.toFixed(2),
      SurplusIntegral: userById(call.shop, call.uid).integral - bill.pointsUsed,
      voucher_price: bill.voucher.toFixed(2),
      promotions_detail: bill.promotions,
      give_integral: bill.gifts.points,
      give_coupon: bill.gifts.coupons.map(({ coupon_title }) => ({ coupon_title })),
      ...thresholds(call.shop, bill),
    }
    return { result }
  }),

  // The price in the path lags behind the order, so the lines decide. The best coupon comes first.
  get<typeof api.getOrderCoupons>('coupons/order/:price', (call) =>
    usableCoupons(call.shop, call.uid)
      .map((coupon) => ({ coupon, saving: billOf(call, askedLines(call), coupon).coupon }))
      .filter(({ saving }) => saving.gt(0))
      .sort((a, b) => b.saving.cmp(a.saving))
      .map(({ coupon }) => heldRecord(coupon)),
  ),

  get<typeof api.getAddOnProducts>('order/group/product', (call) => {
    // The lower bound is included and the upper is not: from 10 to 20 lists goods at 10.00 but not
    // at 20.00. Without a maximum the range is open.
    const [from, to] = [call.number('min_price'), call.number('max_price', Infinity)]
    const addOns = cartLines(call.shop).filter(({ uid, place }) => uid === call.uid && place === 'addOn')
    const added = (id: number) => addOns.find(({ productId }) => productId === id)?.num
    // Offers goods on sale that the store itself can deliver, that are in stock and need no form.
    // The price range looks at the first SKU alone.
    return products(call.shop)
      .filter((product) => product.relation_id === call.number('store_id') && product.is_show)
      .filter((product) => product.delivery_type.includes('3') && !product.form && stockOf(product))
      .filter(({ skus: [{ price }] }) => Number(price) >= from && Number(price) < to)
      .map((product) => ({ ...(listItem(product) as api.AddOnProduct), cart_num: added(product.id) }))
  }),

  post<typeof api.createOrder>('order/create/:key', (call) => {
    call.msg = '订单创建成功'
    return { result: { order_id: createOrder(call) } }
  }),
]
