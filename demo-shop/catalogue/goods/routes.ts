/*
 * Answers the requests about single products, points goods, sharing and favourites, and takes in
 * the search routes. Handlers first resolve the product a call names, then leave the reply to the
 * record builders. Favourites and visits are stored under the mall's id, whichever store's version
 * was asked for, so each write translates the id first.
 */
import type { addCollect, delCollect } from '@/api/account/collect'
import type * as api from '@/api/goods'
import { refuse, type Call } from '../../core/call'
import { now } from '../../core/clock'
import { putFirst, removeFrom } from '../../core/lists'
import { get, post } from '../../core/routes'
import { mallRecord } from '../../money/red-packets/records'
import { redPackets } from '../../money/red-packets/state'
import { qrPicture } from '../../pictures/inline'
import { offersRecord } from './estimate'
import { favouritesOf, visitsOf } from './history'
import { CARD_BENEFITS } from './offers'
import { brandName, detailRecord, listItem, skusRecord } from './records'
import { searchRoutes } from './searchRoutes'
import { listedProducts, mallId, productAtStore, productById, products, skuOf } from './state'

/**
 * Most product handlers come through here, so a product taken off the shelves is refused in one
 * place.
 */
function askedProduct(call: Call) {
  const product = productById(call.shop, call.number('id'))
  return product.is_show ? product : refuse('商品不存在或已下架')
}

/**
 * Checks the product itself before it picks the version of the store in `store_id`.
 */
const askedAtStore = (call: Call) => productAtStore(call.shop, askedProduct(call).id, call.number('store_id'))

/**
 * `collect` and its undoing share this translation; if one skipped it, a favourite added from a
 * store's version could not be removed again.
 */
const askedMallIds = (call: Call) => call.ids('id').map((id) => mallId(productById(call.shop, id)))

function collect(call: Call) {
  for (const id of askedMallIds(call)) putFirst(favouritesOf(call.shop, call.uid), id)
  call.msg = '收藏成功'
}

export const goodsRoutes = [
  ...searchRoutes,

  get<typeof api.getProductDetail>('product/detail/:id', (call) => {
    const product = askedProduct(call)
    const productId = mallId(product)
    // Visits are recorded for a known visitor; a guest's 0 skips this. The predicate compares
    // product ids because each visit is a new object with its own time, so equality of the objects
    // would never find the earlier one.
    if (call.visitor) {
      putFirst(
        visitsOf(call.shop, call.visitor),
        { productId, time: now() },
        (visit) => visit.productId === productId,
      )
    }
    return detailRecord(call.shop, call.visitor, product)
  }),

  get<typeof api.getStoreDetail>('product/store/detail/:id', (call) =>
    skusRecord(call.shop, call.visitor, askedAtStore(call)),
  ),

  get<typeof api.getProductAttr>('v2/get_attr/:id/:type', (call) =>
    skusRecord(call.shop, call.uid, askedProduct(call)),
  ),

  get<typeof api.getGoodsCtivity>('product/detail/activity/:id', (call) => {
    // While the page changes store, the SKU may still be one of the version it showed before.
    const skus = products(call.shop).flatMap((product) => product.skus)
    const product = askedAtStore(call)
    // A `unique` that matches nothing falls back to a SKU of the store's version, so a price can
    // still be given.
    const sku = skus.find(({ unique }) => unique === call.text('unique')) ?? skuOf(product)
    return offersRecord(call.shop, call.visitor, product, sku)
  }),

  get<typeof api.getGoodsList>('product/detail/recommend/:id', (call) => {
    const product = askedProduct(call)
    // Related goods share the first category. Comparing pictures instead of ids leaves out the
    // product itself and also any other that uses the same picture.
    return listedProducts(call.shop)
      .filter((other) => other.cate_ids[0] === product.cate_ids[0] && other.picture !== product.picture)
      .slice(0, 12)
      .map(listItem)
  }),

  get<typeof api.getCardRelatedProducts>('product/card/related/:id', (call) =>
    (askedProduct(call).product_type === 5 ? CARD_BENEFITS : []).map(({ productId, times }, i) => {
      // The benefits are the same for any card item, and their price and picture come from the
      // first SKU.
      const { store_name, skus } = productById(call.shop, productId)
      const [{ price, image, suk }] = skus
      return {
        id: i + 1,
        product_id: productId,
        write_times: times,
        price,
        productInfo: { store_name, attrInfo: { image, suk } },
      }
    }),
  ),

  get<typeof api.getProductCode>('product/code/:id', (call) => {
    // The caller's uid goes into the link as `spid`, so two users get different codes for the same
    // product.
    const link = call.shop.url(`/pages/goods_details/index?id=${askedProduct(call).id}&spid=${call.uid}`)
    return { code: qrPicture(link) }
  }),

  get<typeof api.getPointsProductDetail>('store_integral/detail/:id', (call) => {
    const product = askedProduct(call)
    // An ordinary product is refused here even when it exists and is on sale.
    return product.integral ? detailRecord(call.shop, call.visitor, product) : refuse('积分商品不存在')
  }),

  get<typeof api.getPointsProductList>('store_integral/list', (call) => {
    // Any `item_type` other than 0 asks for red packets instead of goods. In both cases the page
    // is cut before the rows are built.
    if (call.number('item_type')) return call.page(redPackets(call.shop).offers).map(mallRecord)
    const goods = products(call.shop).filter((product) => product.integral)
    return call.page(goods).map(({ id, store_name, image, brand_id, sales, integral, skus }) => ({
      id,
      image,
      sales,
      integral,
      title: store_name,
      brand_name: brandName(brand_id),
      price: skus[0].price,
    }))
  }),

  get<typeof api.getShareInfo>('share', (call) => ({
    title: '禾岚食品优选，把好食材带回家',
    img: call.shop.url('/uploads/system/qk_logo_square_240.png'),
  })),

  // The shop's pictures are readable across origins, so their addresses serve as they are.
  post<typeof api.toImageBase64>('image_base64', (call) => ({
    image: call.text('image'),
    code: call.text('code'),
  })),

  post<typeof addCollect>('collect/add', collect),
  post<typeof addCollect>('collect/all', collect),

  post<typeof delCollect>('collect/del', (call) => {
    // Resolved once, before the removal, since the predicate runs for the entries of the list.
    const ids = askedMallIds(call)
    removeFrom(favouritesOf(call.shop, call.uid), (id) => ids.includes(id))
    call.msg = '取消收藏成功'
  }),
]
