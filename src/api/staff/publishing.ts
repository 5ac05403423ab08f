import { apiUrl, request, requestHeaders } from '@/api/client/request'
import type { ApiResponse, Id, Money, Numeric } from '@/api/client/types'
import { uploadFile } from '@/platform/transfer'
import { $config } from '@/utils/config'
import { parseJson, toNumber } from '@/utils/values'

export interface Brand {
  value: Id
  label: string
  children?: Brand[] | null
}

/** A store's new product with its one spec. Every field is sent, whatever the product's type. */
export interface NewProduct {
  spec_type: 0
  product_type: number
  store_name: string
  slider_image: string[]
  cate_id: Id[]
  store_cate_id: Id[]
  /** The path of brands, top level first. */
  brand_id: Id[]
  unit_name: string
  code: string
  video_link: string
  store_label_id: Id[]
  attr: {
    pic: string
    price: string
    cost: string
    ot_price: string
    stock: string
    bar_code: string
    code: string
    write_times: Numeric
    /** 1 for ever, 2 for so many `days` after the purchase, 3 within `section_time`. */
    write_valid: number
    days: Numeric
    section_time: string[]
  }
  description: string
  delivery_type: string[]
  /** 1 free, 2 the fixed `postage`, 3 by the template `temp_id`. */
  freight: Numeric
  postage: Money
  temp_id: Id
  is_show: 0 | 1
}

export interface VideoPieceFields {
  chunkNumber: number
  filename: string
  currentChunkSize: number
  chunkSize: number
  totalChunks: number
  /** The id that joins the pieces of one upload; no digest. */
  md5: string
}

export const getBrandTree = () => request.get<Brand[]>('store/product/brand/cascader_list/2')

export const getUnits = () => request.get<{ name: string }[]>('store/product/get_all_unit')

export const getFreightTemplates = () => request.get<{ id: Id; name: string }[]>('store/product/get_template')

export const publishProduct = (product: NewProduct) => request.post('store/product/product/0', product)

export const VIDEO_FAILED = '视频上传失败'

/** Of the usual headers it carries only the token. The reply to the last piece has `file_path`. */
export async function postVideoPiece(file: File, fields: VideoPieceFields) {
  const { statusCode, body } = await uploadFile({
    url: apiUrl('store/file/video_upload'),
    headers: { [$config.TOKENNAME]: requestHeaders()[$config.TOKENNAME] ?? '' },
    name: 'file',
    file,
    fields: { ...fields },
  }).catch(() => Promise.reject(VIDEO_FAILED))

  const reply = parseJson<ApiResponse<{ file_path?: string } | null> | null>(body)
  if (reply === undefined) throw `${VIDEO_FAILED}：接口返回格式错误`
  if (statusCode === 403 || !reply || toNumber(reply.status) !== 200) throw reply?.msg || body
  return reply
}
