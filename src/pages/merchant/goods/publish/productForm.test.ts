/*
 * Checks the publishing form's rules and the HTML made from the description's pictures. The first
 * test begins with a form full of faults and mends them one by one, so each step proves that a
 * problem is told, and told before those that remain.
 */
import { expect, test } from 'vitest'
import { convertImagesToHtml, emptyForm, productChecks, VIDEO_SOURCE, type ProductForm } from './productForm'

/**
 * The text of the first check that fails, or undefined if all hold.
 */
const firstProblem = (form: ProductForm, hasStoreCategories = true, videoSource = VIDEO_SOURCE.link) =>
  productChecks(form, { hasStoreCategories, videoSource }).find(([holds]) => !holds)?.[1]

test('a times card is told what it lacks, one thing after another', () => {
  const form = { ...emptyForm(), product_type: 4, store_name: ' ', video_link: 'a.mp4?v=1', freight: '2' }
  Object.assign(form.attr, { price: ' ', write_times: '', write_valid: 2, days: '0' })
  // Each row has the problem expected before its mend, then the changes to the form and to `attr`.
  // Some mends bring on the next fault: freight 3 ends the need for postage but asks for a
  // template, and `write_valid` 3 ends the need for days but asks for a period. The last one turns
  // the card into an ordinary product, whose validity is not checked.
  const mends: [string, Partial<ProductForm>, Partial<ProductForm['attr']>?][] = [
    ['请填写商品名称', { store_name: '果汁' }],
    ['请上传轮播图片', { slider_image: ['a.png'] }],
    ['请选择平台分类', { cate_id: [1] }],
    ['请选择门店分类', { store_cate_id: [1] }],
    ['请选择商品单位', { unit_name: '杯' }],
    ['只能上传mp4文件', { video_link: 'a.MP4' }],
    ['请上传规格图片', {}, { pic: 'a.png' }],
    ['请填写商品售价', {}, { price: '9' }],
    ['请填写商品成本价', {}, { cost: '0' }],
    ['请填写商品库存', {}, { stock: '0' }],
    ['请填写固定运费', { freight: '3' }],
    ['请选择运费模板', { temp_id: 2 }],
    ['请输入有效的核销次数', {}, { write_times: '5' }],
    ['请输入核销时效', {}, { write_valid: 3 }],
    ['请选择固定有效期', { product_type: 0 }],
  ]
  for (const [problem, fields, attr] of mends) {
    expect(firstProblem(form)).toBe(problem)
    Object.assign(form, fields)
    Object.assign(form.attr, attr)
  }
  expect(firstProblem(form)).toBeUndefined()
  // An uploaded video's link needs no mp4 ending, and without store categories none has to be
  // chosen.
  const uploaded = { ...form, store_cate_id: [], video_link: '/attach/7' }
  expect(firstProblem(uploaded, false, VIDEO_SOURCE.upload)).toBeUndefined()
})

test('no address breaks out of the description’s HTML', () => {
  expect(convertImagesToHtml([])).toBe('')
  expect(convertImagesToHtml(['/a.png?x=1&y=2', '"><script>'])).toMatch(
    /^<p><img src="\/a.png\?x=1&amp;y=2" style="[^"]+" \/><img src="&quot;&gt;&lt;script&gt;" style="[^"]+" \/><\/p>$/,
  )
})
