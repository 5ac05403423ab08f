/*
 * Drives the product form that store managers publish with, including its video upload, and
 * follows a published product to the shopper's page. The helpers at the top fill the required
 * fields and choose files; the tests then add what they are about and compare the request sent
 * with what was entered. Video requests are held, refused or answered by hand to show progress, a
 * late arrival and failures. A hold or a prepared failure must be in place before the file is
 * chosen, because choosing it starts the upload.
 */
import { randomBytes } from 'node:crypto'
import { writeFile } from 'node:fs/promises'
import { products } from '#demo/catalogue/goods/state'
import { uploads } from '#demo/uploads/routes'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { asStaff } from '../../support/staff'
import { cardOf, GOODS_ROUTES, pickOption, tick } from '../../support/staffGoods'
import { expect, test } from '../../support/test'

const PUBLISH = 'store/product/product/0'
const PIECE = 'store/file/video_upload'
/**
 * Bytes in a full piece, 5 × 1024 × 1024. A longer video is sent in several requests.
 */
const FULL_PIECE = 5_242_880
const NAME = '桂花酒酿小圆子'

async function pickVideo(app: App, name: string, buffer = Buffer.from('film')) {
  // A large file reaches the browser far sooner by its path than as bytes.
  const path = test.info().outputPath(name)
  await writeFile(path, buffer)
  // Listening starts before the tap, as the chooser event could otherwise pass unnoticed. Hence
  // the promise is awaited only afterwards.
  const chooser = app.page.waitForEvent('filechooser')
  await app.tap('上传视频')
  await (await chooser).setFiles(path)
}

async function addPicturesTo(app: App, card: string, count: number) {
  const region = app.screen.getByRole('region', { name: card })
  const chooser = app.page.waitForEvent('filechooser')
  await region.getByRole('button', { name: '添加图片' }).click()
  await (await chooser).setFiles(Array<string>(count).fill('public/static/images/qk_logo.png'))
  // Waits for as many delete buttons as files, so the caller goes on with the pictures in the
  // form.
  await expect(region.getByRole('button', { name: /删除图片/ })).toHaveCount(count)
}

async function fillRequired(app: App) {
  await app.field('请填写商品名称').fill(NAME)
  await addPicturesTo(app, '商品信息', 2)
  await app.tap(/^平台分类/)
  await tick(app, '粮油调味', '米面主食')
  // One call closes the platform picker and opens the store picker, in that order; the ticks that
  // follow belong to the second.
  await app.tap('确定', /^门店分类/)
  await tick(app, '蛋糕')
  await app.tap('确定')
  await pickOption(app, '商品单位', '盒')
  await addPictures(app, 1)
  await expect(app.button('更换规格图片')).toBeVisible()
  for (const [label, text] of Object.entries({ 售价: '19.9', 成本价: '8', 库存: '30' }))
    await app.textbox(label).fill(text)
}

test('a manager publishes a product with a video and puts it on sale for shoppers', async ({ app, shop }) => {
  // Triples the time limit, since this test sends a video of over ten megabytes and runs through
  // several screens.
  test.slow()
  await app.open(ROUTES.centre, { as: 'storeOwner' })
  await app.tap('门店工作台', '发布商品', '提交')
  await app.expectToast('请填写商品名称')
  await fillRequired(app)
  await addPicturesTo(app, '商品详情', 1)

  await app.tap(/^商品品牌/, '当日鲜蔬', '确认')
  await expect(app.text('禾岚/禾岚鲜选/当日鲜蔬')).toBeVisible()
  // Cancelling must keep the brand chosen before, so the request below still has the ids ending in
  // 112. For the labels, the reset must drop 冷链配送 and leave the one label picked after it.
  await app.tap(/^商品品牌/, '山野集', '取消')
  await app.tap(/^商品标签/, '冷链配送', '确定', /^商品标签/, '重置', '无添加', '确定')
  await pickOption(app, '运费设置', '运费模板')
  await pickOption(app, '运费', '冷链快递')

  // One byte over two full pieces makes three requests of 5,242,880, 5,242,880 and 1 bytes.
  // Progress counts finished pieces, so it reads 0, 33 and 66 percent. Random content would reveal
  // pieces joined in the wrong order.
  const film = randomBytes(2 * FULL_PIECE + 1)
  let answer = hold(shop, PIECE)
  await pickVideo(app, '圆子.MP4', film)
  for (const [index, percent] of [0, 33, 66].entries()) {
    await expect(app.text(`视频上传中：${percent}%`)).toBeVisible()
    await expect.poll(() => shop.sent(PIECE)).toHaveLength(index + 1)
    const release = answer
    // The next hold is set before the current piece is let go; the other way round, the following
    // piece could be answered before its percentage was seen.
    answer = hold(shop, PIECE)
    release()
  }
  await app.expectToast('视频上传成功')
  expect(Buffer.from(await uploads(shop).at(-1)!.file.arrayBuffer()).equals(film)).toBe(true)

  shop.spoil(PUBLISH, { refuse: '服务繁忙', times: 1 })
  await app.tap('提交')
  await app.expectToast('服务繁忙')
  await app.doubleTap(app.button('提交'))
  await app.expectToast('添加商品成功')
  await app.tapAgain('提交并上架')
  await app.expectRoute(GOODS_ROUTES.list)
  // The refused request and one accepted. Neither the double tap nor the tap on the other submit
  // button may publish the product again.
  expect(shop.sent(PUBLISH)).toHaveLength(2)
  // The plain submit stores the product off sale, as `is_show` 0, which is why it is looked for
  // under 仓库中 below.
  expect(shop.sent(PUBLISH)[1]).toMatchObject({
    ...{ is_show: 0, cate_id: [4, 41], store_cate_id: [113], brand_id: [1, 11, 112], store_label_id: [5] },
    ...{ unit_name: '盒', freight: '3', temp_id: 2, video_link: shop.url('/uploads/attach/5') },
    description: expect.stringContaining('/uploads/attach/4'),
  })

  // The form below the list is blank by now.
  await app.back()
  for (const row of [/^平台分类/, /^门店分类/, /^商品品牌/, /^商品标签/])
    await expect(app.button(row)).toContainText('请选择')
  await app.tap('提交')
  await app.expectToast('请填写商品名称')
  await app.open(GOODS_ROUTES.list)

  await app.tab('仓库中').click()
  await cardOf(app, NAME).getByText(NAME).click()
  await app.expectToast('商品未上架')
  await cardOf(app, NAME).getByRole('button', { name: '上架' }).click()
  await app.expectToast('上架成功')
  await expect(cardOf(app, NAME)).toBeHidden()

  await app.open(`pages/goods_details/index?id=${products(shop).at(-1)!.id}`, { as: 'shopper' })
  await expect(app.text(NAME).first()).toBeVisible()
  await expect(app.screen).toContainText('19.90')
})

test('a times card is published with its period, once its hidden freight is in order', async ({
  app,
  shop,
}) => {
  await app.open(GOODS_ROUTES.publish, asStaff('storeOwner'))
  await fillRequired(app)
  // The flat freight is entered while the form still shows it. Changing to a times card hides the
  // section, yet the fee of 6 must still be sent as `postage`.
  await pickOption(app, '运费设置', '固定邮费')
  await app.textbox('固定运费').fill('6')
  await pickOption(app, '商品类型', '次卡商品')
  await expect(app.text('物流设置')).toBeHidden()
  await app.textbox('核销次数').fill('5')
  await app.screen.getByRole('radio', { name: '固定有效期' }).click()
  await app.tap('提交并上架')
  await app.expectToast('请选择固定有效期')

  await app.tap(/^时效设置/)
  await app.tab('结束时间').click()
  // Minutes and seconds both offer 58, and the last match is the seconds. That is the 23:59:58
  // expected in the request.
  await app.dialog.getByRole('button', { name: '58', exact: true }).last().click()
  await app.tap('确定')
  // The video is still on its way when the card is published, so publishing must not wait for it.
  const upload = hold(shop, PIECE)
  await pickVideo(app, 'film.mp4')
  await app.tap('提交并上架')
  await app.expectRoute(GOODS_ROUTES.list)
  const section_time = [
    expect.stringMatching(/^\d{4}-\d\d-\d\d 00:00:00$/),
    expect.stringMatching(/ 23:59:58$/),
  ]
  expect(shop.sent(PUBLISH)).toMatchObject([
    { product_type: 4, is_show: 1, postage: '6', attr: { write_times: '5', write_valid: 3, section_time } },
  ])

  // The video came too late for this product, and must not end up in the next.
  await app.expectToast('添加商品成功')
  upload()
  await app.expectNoToast()
  await app.back()
  await expect(app.button('上传视频')).toBeVisible()
})

test('a video that does not arrive whole leaves the form without a link', async ({ app, page, shop }) => {
  await app.open(GOODS_ROUTES.publish, asStaff('storeOwner'))
  await pickVideo(app, 'film.mov')
  await app.expectToast('只能上传mp4文件')

  // Answers in place of the demo shop, for replies such as broken JSON or an HTTP error status. It
  // serves one request, so the next case starts afresh.
  const answerWith = (reply: { status?: number; body: string }) =>
    page.route(`**/${PIECE}`, (route) => route.fulfill(reply), { times: 1 })
  // The causes are a refusal, a success without a link, a body that is not JSON, an HTTP 403 and a
  // broken connection. In the 403 case the body claims status 200, but the HTTP status decides,
  // and the message is taken from the body.
  const troubles: [toast: string, cause: () => unknown][] = [
    ['空间不足', () => shop.spoil(PIECE, { refuse: '空间不足', times: 1 })],
    ['视频上传失败', () => shop.spoil(PIECE, { data: [], times: 1 })],
    ['视频上传失败：接口返回格式错误', () => answerWith({ body: '<html>' })],
    ['禁止上传', () => answerWith({ status: 403, body: '{"status":200,"msg":"禁止上传"}' })],
    ['视频上传失败', () => page.route(`**/${PIECE}`, (route) => route.abort(), { times: 1 })],
  ]
  for (const [toast, cause] of troubles) {
    await cause()
    await pickVideo(app, 'film.mp4')
    await app.expectToast(toast)
  }
  await app.expectNoToast()
  // The upload button is still offered, so none of the failures left a video in the form.
  await expect(app.button('上传视频')).toBeVisible()
})
