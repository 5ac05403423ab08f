import { path } from '@/api/client/path'
import { NO_AUTH, request } from '@/api/client/request'
import type { Id, Numeric, Paging } from '@/api/client/types'
import type { BundleOffer, ProductActivityInfo } from './offers'
import type {
  CardBenefit,
  PointsMallItem,
  ProductDetail,
  ProductListItem,
  ProductRecipe,
  ProductSkus,
} from './product'

export type SortOrder = '' | 'asc' | 'desc'

/** "supplier" is the wholesale zone, "platform" the retail zone. */
export type ZoneSource = '' | 'supplier' | 'platform'

/** Each screen sends its own choice of these. Several ids travel as one text, joined by ",". */
export interface ProductQuery extends Partial<Paging> {
  /** A category of the first, second and third level. */
  cid?: Id
  sid?: Id
  tid?: Id
  /** Categories of any level. */
  cate_id?: Id
  keyword?: string
  productId?: Id
  ids?: Id
  brand_id?: Id
  store_label_id?: Id
  promotions_id?: Id
  promotions_type?: Id
  coupon_id?: Id
  coupon_issue_type?: Id
  source?: ZoneSource
  store_id?: Id
  type?: number
  news?: number
  /** 0 overall, 1 best rated first, 2 newest first. */
  defaultOrder?: number
  priceOrder?: SortOrder
  salesOrder?: SortOrder
  commentOrder?: SortOrder
  newOrder?: SortOrder
}

export interface PointsQuery extends Paging {
  /** 0 goods, 1 red packets. */
  item_type?: Numeric
  range?: string
}

export const getProductList = (query: ProductQuery) =>
  request.get<ProductListItem[]>('products', query, NO_AUTH)

export const getHotProducts = (page = 1, limit = 4) =>
  request.get<ProductListItem[]>('product/hot', { page, limit }, NO_AUTH)

export const getProductDetail = (id: Id, query?: object) =>
  request.get<ProductDetail>(path`product/detail/${id}`, query, NO_AUTH)

/** A store's version of a product; store 0 gives the mall's. */
export const getStoreDetail = (id: Id, query: { store_id: Id }) =>
  request.get<ProductSkus>(path`product/store/detail/${id}`, query, NO_AUTH)

/** The offers on a product, with the price estimate of the SKU `unique` (which may be empty). */
export const getGoodsCtivity = (id: Id, query: { unique: string; store_id: Id }) =>
  request.get<ProductActivityInfo>(path`product/detail/activity/${id}`, query, NO_AUTH)

/** The goods recommended under a product. */
export const getGoodsList = (id: Id) =>
  request.get<ProductListItem[] | null>(path`product/detail/recommend/${id}`, {}, NO_AUTH)

/** The recipes that use a product. */
export const getRecipeList = (id: Id) =>
  request.get<ProductRecipe[] | null>(path`marketing/recipe/by_product/${id}`, {}, NO_AUTH)

export const getProductCode = (id: Id) => request.get<{ code: string }>(path`product/code/${id}`)

export const getCardRelatedProducts = (id: Id) => request.get<CardBenefit[]>(path`product/card/related/${id}`)

export const getProductAttr = (id: Id, type: Id, query?: { lottery_record_id: Id }) =>
  request.get<ProductSkus>(path`v2/get_attr/${id}/${type}`, query)

export const getPointsProductDetail = (id: Id) =>
  request.get<ProductDetail>(path`store_integral/detail/${id}`, {}, NO_AUTH)

export const getPointsProductList = (query: PointsQuery) =>
  request.get<PointsMallItem[]>('store_integral/list', query, NO_AUTH)

export const getShareInfo = () => request.get<{ title?: string; img?: string }>('share', {}, NO_AUTH)

/** Turns two picture addresses into image data that a poster may be drawn from. Ours load their pictures themselves. */
export const toImageBase64 = (image: string, code: string) =>
  request.post<{ image: string; code: string }>('image_base64', { image, code }, NO_AUTH)

export const getBundles = (productId: Id, paging: Paging) =>
  request.get<BundleOffer[]>(path`store_discounts/list/${productId}`, paging, NO_AUTH)
