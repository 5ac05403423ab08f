/*
 * Serves the form with which a store publishes a product of its own, from the fixed lists it
 * offers to the finished product. `publish` builds the product, fills its first SKU and stock
 * card, files it under its categories and then adds it to the shop's goods. Videos arrive in
 * pieces that are held in shop state until the last one is there. Pictures are kept at once.
 */
import type { getProductTypeConfig } from '@/api/staff/goods'
import type * as api from '@/api/staff/publishing'
import type { postImage } from '@/api/upload'
import { createProduct, products } from '../../catalogue/goods/state'
import { refuse, type Call } from '../../core/call'
import { nextId } from '../../core/lists'
import { get, post } from '../../core/routes'
import { defineState } from '../../core/shop'
import { keepPicture, keepUpload } from '../../uploads/routes'
import { EITHER_SIDE, staffOf } from '../guard'
import { fileUnder } from './records'
import { BRAND_TREE, FREIGHT_TEMPLATES, UNITS } from './seed'
import { amountOf, countOf } from './specChanges'
import { stockCardOf } from './stockCards'

/**
 * The administrator is refused here too, since the role has to be `store`.
 */
const publisherOf = (call: Call) => staffOf(call, 'store', 'mall-admin-product-add')

/** A handler for a fixed list of the form. */
const offering =
  <Data>(data: Data) =>
  (call: Call) => {
    // The check runs on each request, while `data` is built once at load and shared by all
    // answers, so no caller may change it.
    publisherOf(call)
    return data
  }

function publish(call: Call) {
  const { shop } = call
  const { store_id } = publisherOf(call)
  const { attr, slider_image, video_link, description, ...form } = call.input<api.NewProduct>()
  // This also applies when `product_type` is set, although the choice is then replaced by `['2']`
  // below.
  if (!form.delivery_type.length) refuse('请选择配送方式')

  // Store copies, which have a `pid`, are left out when the next id is worked out.
  const id = nextId(products(shop).filter((product) => !product.pid))
  const product = createProduct(shop, id, 'gift-box', {
    ...{ relation_id: store_id, type: 1, sales: 0, star: '5.0', store_info: '', origin: '' },
    product_type: form.product_type,
    store_name: form.store_name,
    unit_name: form.unit_name,
    is_show: form.is_show,
    image: slider_image[0] ?? refuse('请上传轮播图片'),
    content: { slider_image, video_link, description },
    brand_id: Number(form.brand_id[0] ?? 0),
    label_ids: form.store_label_id.map(Number),
    store_cate_ids: form.store_cate_id.map(Number),
    delivery_type: form.product_type ? ['2'] : form.delivery_type,
  })
  // With a `product_type` of 0 the last argument is 0, which `Object.assign` ignores, so the
  // `write_` fields stay as `createProduct` left them.
  Object.assign(
    product.skus[0],
    { price: amountOf(attr.price), ot_price: amountOf(attr.ot_price), stock: countOf(attr.stock) },
    { image: attr.pic, small_image: attr.pic },
    form.product_type && {
      write_times: Number(attr.write_times),
      write_valid: attr.write_valid,
      write_days: Number(attr.days),
    },
  )
  // The cost is checked before `stockCardOf` is called, so a refused amount leaves no card behind.
  // The product joins the list further down, once every check has passed.
  const cost = amountOf(attr.cost)
  Object.assign(stockCardOf(shop, product), { cost }, attr.bar_code && { bar_code: attr.bar_code })
  fileUnder(shop, product, form.cate_id.map(Number))
  products(shop).push(product)
  call.msg = '添加商品成功'
}

/** The pieces of the videos that are on their way, by upload id. */
const videoPieces = defineState(() => new Map<string, File[]>())

function takeVideoPiece(call: Call) {
  publisherOf(call)
  const uploadId = call.text('md5')
  const { file } = call.input<{ file: File }>()
  // The new piece must be next in turn: with two pieces held, `chunkNumber` has to be 3. A
  // skipped, repeated or cut-off piece is refused before the map is written, so the pieces already
  // held stay intact.
  const pieces = [...(videoPieces(call.shop).get(uploadId) ?? []), file]
  if (pieces.length !== call.number('chunkNumber') || file.size !== call.number('currentChunkSize'))
    refuse('视频分片有误，请重新上传')

  videoPieces(call.shop).set(uploadId, pieces)
  if (pieces.length < call.number('totalChunks')) return {}
  // The entry goes once the video is complete, which frees the upload id. The file is joined in
  // array order, which the check above has kept equal to the order of the pieces.
  videoPieces(call.shop).delete(uploadId)
  return { file_path: keepUpload(call, new File(pieces, call.text('filename'), { type: 'video/mp4' })) }
}

export const publishingRoutes = [
  get<typeof api.getBrandTree>('store/product/brand/cascader_list/2', offering(BRAND_TREE)),
  get<typeof api.getUnits>('store/product/get_all_unit', offering(UNITS.map((name) => ({ name })))),
  get<typeof api.getFreightTemplates>('store/product/get_template', offering(FREIGHT_TEMPLATES)),
  get<typeof getProductTypeConfig>(
    'store/product/product_type_config',
    offering({ store_product_type_4: 1 }),
  ),
  post<typeof api.publishProduct>('store/product/product/0', publish),
  post<typeof api.postVideoPiece>('store/file/video_upload', takeVideoPiece),
  post<typeof postImage>('store/file/upload', (call) => {
    // Either role may upload a picture, without the permission code that videos need.
    staffOf(call, EITHER_SIDE)
    return { src: keepPicture(call) }
  }),
]
