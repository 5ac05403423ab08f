/*
 * Drives the level centre and the upgrade zone in the app while the test plays the platform's part
 * on the demo shop, where applications are filed, approved or rejected and designs are published.
 * After such a change the page is opened anew or returned to, and only then is the outcome
 * checked. Stores are signed on by the open itself, except in the guest's test, which signs on
 * through the page.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { DESIGN } from '#demo/content/designs/ids'
import { block, corners, text } from '#demo/content/designs/settings'
import { publishDesign } from '#demo/content/designs/state'
import { applicationsOf, approve, reject } from '#demo/partners/applications/state'
import { filed, NEXT_LEVEL, REASON } from '../../support/applications'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { agree, signOn } from '../../support/signOn'
import { expect, test } from '../../support/test'

test('a store with its metrics reached applies, is rejected, applies again and rises', async ({
  app,
  shop,
}) => {
  // Serves both the first application and the repeated one, which differ only in the label of the
  // button. The hidden check uses a pattern that also matches the longer label of the repeat, so
  // neither may remain while an application waits. It returns the first level application of the
  // store for the caller to judge.
  async function sendMaterials(button: string) {
    await app.tap(button)
    expect(await app.expectRoute(ROUTES.storeForm)).toEqual({ scene: 'level', level: String(NEXT_LEVEL.id) })
    await expect(app.textbox('联系人')).toHaveValue('陈嘉禾')
    await agree(app)
    await app.tap('提交升级资料')
    await app.expectToast('升级资料已提交')
    await app.expectRoute(ROUTES.levelCentre)
    await expect(app.text('升级资料已提交，等待平台审核')).toBeVisible()
    await expect(app.button(/提交升级资料/)).toBeHidden()
    return applicationsOf(shop, ACCOUNTS.storeOwner.uid, 'level')[0]!
  }

  // The refusal has no limit on its uses, so it lasts for the whole test: the metrics must show
  // and the form must open without this endpoint, and no toast may tell of it.
  shop.spoil('user/level/detection', { refuse: '服务繁忙' })
  await app.open(ROUTES.levelCentre, { as: 'storeOwner' })
  await expect(app.text('¥12.68万 / ¥10万')).toBeVisible()
  await app.expectNoToast()
  reject(shop, await sendMaterials('提交升级资料'), REASON)

  await app.open(ROUTES.levelCentre)
  await expect(app.text(`驳回原因：${REASON}`)).toBeVisible()
  approve(shop, await sendMaterials('重新提交升级资料'))

  await app.open(ROUTES.levelCentre)
  await expect(app.screen.getByRole('region', { name: '我的当前等级' })).toContainText(/大批发商.*可享 8 折/)
})

test('materials that were just sent are not asked for again while the level centre reloads', async ({
  app,
  shop,
}) => {
  await app.open(ROUTES.levelCentre, { as: 'storeOwner' })
  await app.tap('提交升级资料')
  await app.expectRoute(ROUTES.storeForm)
  await app.settled()
  filed(shop, 'level', 'waiting', 'storeOwner')
  // The gate must be set before going back. It keeps the centre on its old data, in which nothing
  // was sent yet, so the next tap has to be met with the loading toast and not with the form.
  const answer = hold(shop, 'user/level/info')
  await app.back()
  await app.tap('提交升级资料')
  await app.expectToast('正在加载中')
  answer()
  await expect(app.text('升级资料已提交，等待平台审核')).toBeVisible()
})

test('a store short of its metrics is offered no form, even after a rejection', async ({ app, shop }) => {
  filed(shop, 'level', 'rejected', 'middleStore')
  await app.open(ROUTES.levelCentre, { as: 'middleStore' })
  await expect(app.text('距 中批发商 · 8.5折 还差：')).toBeVisible()
  await expect(app.screen).not.toContainText(/提交升级资料|驳回原因/)
  await expect(app.screen.locator('.rung .tag')).toHaveText(['已解锁', '当前', '待解锁', '待解锁'])
})

test('the upgrade zone follows its design, and a level under review still leads to its goods', async ({
  app,
  shop,
}) => {
  const zones = app.screen.locator('.level-zone')
  filed(shop, 'level', 'waiting', 'lowerStore')
  await app.open(`${ROUTES.upgradeZone}?id=-3`, { as: 'lowerStore' })
  await expect(zones).toHaveText([/已拥有/, /购物 9\.0 折.*直接升级到小批发商/, /即可申请升级/, /查看进度/])
  await app.tap(/查看进度/)
  expect(await app.expectRoute(ROUTES.product)).toEqual({ id: String(GOODS.crab) })

  // The 10 is the third corner here, while CSS names the bottom left corner fourth. The check on
  // border-radius therefore shows that the order is translated, and its pattern leaves the scaled
  // size open.
  const levelGoods = block('levelGoods', { titleConfig: text(''), fillet: corners(0, 0, 10, 0) })
  publishDesign(shop, DESIGN.levelUpgrade, [block('seckill'), levelGoods])
  await app.back()
  await expect(zones).toHaveCount(3)
  await expect(app.screen.locator('[data-block]')).toHaveText([/^升级专区/])
  await expect(app.screen.locator('.level-goods')).toHaveCSS('border-radius', /^0px 0px 0px [1-9]/)
})

test('a guest in the upgrade zone signs on and then sees the levels', async ({ app }) => {
  await app.open(ROUTES.upgradeZone)
  // No second open follows, so the zones have to load by themselves once the sign-on is done.
  await signOn(app, ACCOUNTS.lowerStore)
  await expect(app.screen.locator('.level-zone')).toHaveCount(4)
})
