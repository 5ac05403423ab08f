/*
 * Turns stored products into the records that lists and detail pages receive. The records build on
 * one another: the shared basics go into a list row and into the detail information, which is
 * joined with the SKUs and then with reviews and commission. Favourites and reviews are looked up
 * by the mall's id, so a store's version shows the same ones as the mall's product.
 */
import type { ActivityProduct } from '@/api/marketing/activityProduct'
import type { ProductDetail, ProductLabel, ProductListItem, ProductSkus } from '@/api/goods'
import { DAY, dateText, now } from '../../core/clock'
import type { Shop } from '../../core/shop'
import { isPartner } from '../../partners/reports/partners'
import { goodShare, reviewRecord, reviewsOf } from '../reviews/state'
import { favouritesOf } from './history'
import type { Product } from './product'
import { goodsPicture, mallId, stockOf, VIEWS } from './state'
import { BRANDS, LABELS } from './table'

/**
 * Text and background colour by label id, counted from 1.
 */
const LABEL_COLOURS = [
  ['#2E7D4F', '#EAF6EE'],
  ['#4C7A1E', '#F1F7E6'],
  ['#1F6FB5', '#E9F3FC'],
  ['#BE491A', '#FFF1EA'],
  ['#8A6218', '#FBF4E4'],
]

const GUARANTEES = [
  ['坏单包赔', 'shield-check-fill', '签收后24小时内发现品质问题，拍照即可获赔。'],
  ['源头直供', 'leaf-fill', '买手走访产地，每一批都可追溯。'],
  ['极速发货', 'truck-fill', '每天16点前付款的订单，当天发出。'],
] as const

/**
 * Label ids are positions in `LABELS` plus one, hence the addition.
 */
const COLD_CHAIN = LABELS.indexOf('冷链配送') + 1
const COMMISSION_RATE = 0.1

export const brandName = (id: number): string => BRANDS[id - 1] ?? ''

export function labelRecord(id: number): ProductLabel & { id: number } {
  // An id without colours falls back to an empty pair, so both come out undefined instead of
  // failing.
  const [color, bg_color] = LABEL_COLOURS[id - 1] ?? []
  return { id, label_name: LABELS[id - 1] ?? '', color, bg_color, border_color: '', icon: '' }
}

/** The fields that a list row and the details share. The prices are those of the first SKU. */
function basics(product: Product) {
  const { id, store_name, store_info, image, unit_name, type, product_type, is_presale_product } = product
  const [{ price, ot_price, vip_price }] = product.skus
  // `cart_button` is 1 for an ordinary product that is no presale, costs no points and has no form
  // to fill in. One of these alone is enough to make it 0.
  return {
    id,
    store_name,
    store_info,
    image,
    unit_name,
    type,
    product_type,
    is_presale_product,
    price,
    ot_price,
    vip_price,
    price_type: Number(vip_price) ? 'member' : '',
    stock: stockOf(product),
    spec_type: Number(product.attrs.length > 0),
    cart_button: Number(!product_type && !is_presale_product && !product.integral && !product.form),
    brand_name: brandName(product.brand_id),
    store_label: product.label_ids.map(labelRecord),
  }
}

export const listItem = (product: Product): ProductListItem => ({
  ...basics(product),
  sales: product.sales,
  star: product.star,
  activity: product.activity ?? [],
  activity_frame: [],
})

/**
 * Builds HTML in which pictures and passages alternate. The product's texts go into the markup as
 * they are, without escaping, so they have to be plain text.
 */
function description(shop: Shop, product: Product): string {
  const picture = (view: string) => `<p><img src="${goodsPicture(shop, product.picture, view)}"></p>`
  const passage = (title: string, text: string) =>
    `<div style="clear:both;padding:20px 16px;text-align:center"><h3>${title}</h3><p style="color:#777">${text}</p></div>`
  return [
    picture('-wide'),
    passage(product.store_info, `来自${product.origin}，由禾岚买手实地挑选。`),
    picture('-2'),
    passage('好品质，看得见', '每一批都经过检测和人工分拣。'),
    picture('-3'),
  ].join('')
}

function parameters(product: Product) {
  // Special kinds such as cards and services have no brand, origin or storage to show. For the
  // others, rows with an empty value are dropped, such as the brand when its id is unknown.
  if (product.product_type) return []
  const storage = product.label_ids.includes(COLD_CHAIN) ? '低温冷藏或冷冻' : '置于阴凉干燥处'
  return Object.entries({ 品牌: brandName(product.brand_id), 产地: product.origin, 储存方式: storage })
    .filter(([, value]) => value)
    .map(([name, value]) => ({ name, value }))
}

/** A presale lasts a week, which lies ahead, around today or behind. */
function presale({ presale_pay_status }: Product) {
  // Status 1 starts 5 days ahead, 2 started 2 days ago, and 3 started 9 days ago. With the end 6
  // days after the start, these end in 11 days, in 4 days and 3 days ago, which agrees with the
  // status.
  const start = now() + (12 - 7 * presale_pay_status) * DAY
  return {
    presale_start_time: dateText(start, 'YYYY-MM-DD 00:00'),
    presale_end_time: dateText(start + 6 * DAY, 'YYYY-MM-DD 23:59'),
    presale_day: 3,
    presale_pay_status,
  }
}

function detailInfo(shop: Shop, uid: number, product: Product): ActivityProduct {
  const pictures = VIEWS.map((view) => goodsPicture(shop, product.picture, view))
  const { pid, relation_id, min_buy_num, delivery_type, integral } = product
  // The order of the spreads matters: `content` comes after the drawn pictures, the empty video
  // link and the generated description, so that uploaded material replaces them. A points item
  // carries its pictures as JSON text in `images`, other goods as a list in `slider_image`. A
  // product without attributes brings the `unique` of its one SKU here, because its `productValue`
  // stays empty.
  return {
    ...basics(product),
    pid,
    relation_id,
    min_buy_num,
    delivery_type,
    ...(integral
      ? {
          integral,
          product_id: product.id,
          title: product.store_name,
          quota: stockOf(product),
          images: JSON.stringify(pictures),
        }
      : { slider_image: pictures }),
    ...(product.is_presale_product > 0 && presale(product)),
    ...(!product.attrs.length && { unique: product.skus[0].unique }),
    small_image: product.image,
    video_link: '',
    sales: product.sales,
    fsales: product.sales,
    ensure: GUARANTEES.map(([name, icon, desc]) => ({
      name,
      desc,
      image: shop.url(`/uploads/icons/${icon}.png`),
    })),
    specs: parameters(product),
    description: description(shop, product),
    ...product.content,
    is_brokerage: Number(!integral),
    userCollect: favouritesOf(shop, uid).includes(mallId(product)),
  }
}

/** A product with its SKUs, as a user (0 for a guest) sees it. */
export function skusRecord(shop: Shop, uid: number, product: Product): ProductSkus {
  // Pairs of SKU name and SKU, ready to become an object keyed by name. Two SKUs of the same name
  // would leave just the later one. Points items repeat their stock as `quota`.
  const skus = product.skus.map((sku) => [sku.suk, product.integral ? { ...sku, quota: sku.stock } : sku])
  return {
    storeInfo: detailInfo(shop, uid, product),
    productAttr: product.attrs,
    productValue: product.attrs.length ? Object.fromEntries(skus) : [],
  }
}

export function detailRecord(shop: Shop, uid: number, product: Product): ProductDetail {
  const reviews = reviewsOf(shop, mallId(product))
  // The commission shown is that of the dearest SKU: at 128.00 it is "12.80".
  const highestPrice = Math.max(...product.skus.map((sku) => Number(sku.price)))
  return {
    ...skusRecord(shop, uid, product),
    reply: reviews.slice(0, 3).map((review) => reviewRecord(review, uid)),
    replyCount: reviews.length,
    replyChance: goodShare(reviews),
    priceName: (highestPrice * COMMISSION_RATE).toFixed(2),
    site_name: '禾岚食品优选',
    product_poster_title: '好食材，分享给你',
    is_store_buy: product.is_store_buy,
    is_report_user: Number(product.isReportGoods && isPartner(shop, uid)),
  }
}
