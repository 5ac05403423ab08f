/*
 * Provides the blank product form, the checks it has to pass before it is sent, and the HTML for
 * the description's pictures. `productChecks` only pairs each condition with the text for its
 * failure; running through the pairs and telling the user is the caller's part.
 */
import type { NewProduct } from '@/api/staff/publishing'
import { isKind } from '@/features/goods/productTypes'
import type { Check } from '@/services/checks'
import { isPositive } from '@/utils/money'
import { toNumber } from '@/utils/values'
import { isMp4 } from './videoPlan'

export const MAX_PICTURES = 10

export const FREIGHT = { free: 1, fixed: 2, template: 3 }
export const VALIDITY = { always: 1, days: 2, period: 3 }
export const VIDEO_SOURCE = { upload: 0, link: 1 }

/** The product, but for what is worked out when it is sent. */
export type ProductForm = Omit<NewProduct, 'description' | 'is_show'>

/**
 * A function, so that each call gives new arrays and a new `attr`; a shared object would carry one
 * product's entries into the next. Price, cost and stock have to stay text, because the checks
 * call `trim` on them.
 */
export const emptyForm = (): ProductForm => ({
  spec_type: 0,
  product_type: 0,
  store_name: '',
  slider_image: [],
  cate_id: [],
  store_cate_id: [],
  brand_id: [],
  unit_name: '',
  code: '',
  video_link: '',
  store_label_id: [],
  attr: {
    pic: '',
    price: '',
    cost: '',
    ot_price: '',
    stock: '',
    bar_code: '',
    code: '',
    write_times: 1,
    write_valid: VALIDITY.always,
    days: 1,
    section_time: [],
  },
  delivery_type: ['1', '2', '3'],
  freight: FREIGHT.free,
  postage: 0,
  temp_id: 0,
})

/** In the order in which they are told. The freight is checked for a times card too, which hides it. */
export function productChecks(
  form: ProductForm,
  { hasStoreCategories, videoSource }: { hasStoreCategories: boolean; videoSource: number },
): Check[] {
  const { attr, video_link } = form
  // The form may hold the choice as text, and "2" would never equal the number 2 under `!==`.
  const freight = toNumber(form.freight)
  const isTimesCard = isKind(form, 'timesCard')
  // `false` for other kinds, which equals no `VALIDITY` number, so both validity checks below hold
  // for them.
  const validity = isTimesCard && attr.write_valid
  // A condition holds when it is truthy, so a length of 0 or an empty text fails, while the text
  // "0" passes as a price, cost or stock. Rules for special cases read as "does not apply, or is
  // met": with free freight, both freight checks hold whatever the postage and template are.
  return [
    [form.store_name.trim(), '请填写商品名称'],
    [form.slider_image.length, '请上传轮播图片'],
    [form.cate_id.length, '请选择平台分类'],
    [!hasStoreCategories || form.store_cate_id.length, '请选择门店分类'],
    [form.unit_name, '请选择商品单位'],
    [videoSource !== VIDEO_SOURCE.link || !video_link || isMp4(video_link), '只能上传mp4文件'],
    [attr.pic, '请上传规格图片'],
    [attr.price.trim(), '请填写商品售价'],
    [attr.cost.trim(), '请填写商品成本价'],
    [attr.stock.trim(), '请填写商品库存'],
    [freight !== FREIGHT.fixed || isPositive(form.postage), '请填写固定运费'],
    [freight !== FREIGHT.template || toNumber(form.temp_id) > 0, '请选择运费模板'],
    [!isTimesCard || toNumber(attr.write_times) >= 1, '请输入有效的核销次数'],
    [validity !== VALIDITY.days || toNumber(attr.days) >= 1, '请输入核销时效'],
    [validity !== VALIDITY.period || attr.section_time.length, '请选择固定有效期'],
  ]
}

const PICTURE_STYLE = 'max-width:100%;height:auto;display:block;margin-top:0;margin-bottom:0;'
const ENTITIES: Record<string, string> = { '&': '&amp;', '"': '&quot;', '<': '&lt;', '>': '&gt;' }

/**
 * A single pass, so the ampersand that a replacement brings in is not escaped again. Single quotes
 * stay as they are, so the result belongs between double quotes.
 */
const escaped = (text: string) => text.replace(/[&"<>]/g, (char) => ENTITIES[char] ?? char)

/**
 * Without pictures the result is an empty text, not an empty paragraph.
 */
export function convertImagesToHtml(pictures: string[]): string {
  const images = pictures.map((address) => `<img src="${escaped(address)}" style="${PICTURE_STYLE}" />`)
  return images.length ? `<p>${images.join('')}</p>` : ''
}
