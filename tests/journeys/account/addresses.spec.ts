/*
 * Walks the address list, the address form and the new-client form the way a user would, then
 * compares the screen with what the demo shop stored and which calls it received. The tests work
 * through two handles: `app` taps, types and reads the page, while `shop` exposes the demo state
 * and lets a test refuse or hold back an answer. Stored rows and sent calls are often compared as
 * complete lists, so an extra save or an extra lookup fails a test just as a missing one does. The
 * query keys a checkout hands over are followed on the whole trip through list and form.
 */
import { addresses, addressesOf } from '#demo/account/addresses/state'
import { ACCOUNTS } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { paste, pasteAddress } from '../../support/address'
import type { App } from '../../support/app'
import { checkoutOf } from '../../support/checkout'
import { hold } from '../../support/gates'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

/**
 * The match is by contained text, so a name has to occur in one row only, or the strict actions
 * below would find several.
 */
const rowOf = (app: App, name: string) => app.screen.getByRole('article').filter({ hasText: name })

/**
 * Drags a row to the left to uncover its action buttons, then clicks the one called `action`.
 */
async function swipeAndTap(app: App, name: string, action: string) {
  // Waits until the row has come to rest.
  await rowOf(app, name).hover()
  // `hover` takes a position inside the row, while `mouse.move` takes page coordinates, so the box
  // is needed to translate between them. The press lands at x + width - 80 and the release at x +
  // width - 200, a drag of 120 pixels to the left.
  const { x, y, width } = (await rowOf(app, name).boundingBox())!
  await rowOf(app, name).hover({ position: { x: width - 80, y: 20 } })
  await app.page.mouse.down()
  // The steps give the row several move events on the way, as a finger would, rather than one
  // jump.
  await app.page.mouse.move(x + width - 200, y + 20, { steps: 4 })
  await app.page.mouse.up()
  const button = rowOf(app, name).getByRole('button', { name: action })
  // The button slides in with the row, so the click waits until nine tenths of it can be seen.
  await expect(button).toBeInViewport({ ratio: 0.9 })
  await button.click()
}

test('an address is pasted, saved once and made the default, and another deleted', async ({ app, shop }) => {
  await app.open(ROUTES.addressList, { as: 'shopper' })
  await app.text('林建国').click()
  await app.button('新增收货地址').click()
  await app.expectRoute(ROUTES.addressForm)

  // Blank text must not start a lookup: the list of `v2/cityList` calls checked below holds the
  // two real addresses and nothing for this paste.
  await paste(app, '  ')
  await paste(app, '李四 13812345678 湖南省长沙市岳麓区麓山南路1号')
  await app.expectToast('地址暂未录入，请手动选择')
  // A region without a match leaves the whole form alone, so not even the name from the pasted
  // text is filled in.
  await expect(app.textbox('姓名')).toBeEmpty()
  await pasteAddress(app)
  expect(shop.sent('v2/cityList').map(({ address }) => address)).toEqual([
    '湖南省/长沙市/岳麓区',
    '浙江省/杭州市/滨江区',
  ])

  // Only the first save is refused. The form has to stay open with its values so that the next tap
  // can send them again.
  shop.spoil('address/edit', { refuse: '系统繁忙', times: 1 })
  await app.button('立即保存').click()
  await app.expectToast('系统繁忙')
  await app.doubleTap(app.button('立即保存'))
  await app.expectToast('添加成功')
  await app.tapAgain('立即保存')
  await app.expectRoute(ROUTES.addressList)
  // The first call is the refused one and is cut off. Exactly one may remain, although the button
  // was double-tapped and then tapped once more. A new address goes out with id 0 and with empty
  // coordinates.
  expect(shop.sent('address/edit').slice(1)).toEqual([
    {
      ...{ id: 0, real_name: '王小麦', phone: '13812345678', detail: '江南大道100号5楼' },
      address: { province: '浙江省', city: '杭州市', district: '滨江区', street: '', city_id: 10104 },
      ...{ is_default: 0, latitude: '', longitude: '' },
    },
  ])

  await swipeAndTap(app, '王小麦', '设为默认')
  await expect(rowOf(app, '王小麦').getByText('默认', { exact: true })).toBeVisible()
  // Making one address the default has to take the mark from the previous one, so the exact word
  // may occur once on the screen.
  await expect(app.text('默认', { exact: true })).toHaveCount(1)
  await swipeAndTap(app, '林建国', '删除')
  await expect(rowOf(app, '林建国')).toHaveCount(0)
  // The array must match in length too, which proves that the deleted address is gone from the
  // shop and not just from the list.
  expect(addressesOf(shop, ACCOUNTS.shopper.uid)).toMatchObject([
    { real_name: '林小满', is_default: 0 },
    { real_name: '王小麦', is_default: 1 },
  ])

  await app.open(checkoutOf(shop, [GOODS.plain]))
  await app.button(/^王小麦.*默认/).click()
  await app.button('选择其它地址').click()
  await app.expectRoute(ROUTES.addressList)
  await app.text('林小满').click()
  await app.expectRoute(ROUTES.checkout)
  await expect(app.button(/^林小满.*桂花苑/)).toBeVisible()
  // The price request follows the return to the checkout, so it is polled for. Until a call with
  // an address exists, `Number(undefined)` gives NaN and the poll goes on.
  await expect.poll(() => Number(shop.sent('order/confirm').at(-1)?.addressId)).toBe(1)
})

test('editing keeps the coordinates until the place changes', async ({ app, shop }) => {
  await app.open(`${ROUTES.addressForm}?id=1`, { as: 'shopper' })
  await expect(app.textbox('姓名')).toHaveValue('林小满')
  await app.textbox('姓名').fill('林大满')
  await app.button('立即保存').click()
  await app.expectToast('修改成功')
  // Changing only the name keeps the stored latitude and the default mark.
  expect(addresses(shop)[0]).toMatchObject({ real_name: '林大满', latitude: '30.2795', is_default: 1 })

  await app.button('编辑林大满的地址').click()
  // Waits for the stored address to fill the form before pasting over it.
  await expect(app.textbox('姓名')).toHaveValue('林大满')
  await pasteAddress(app)
  await app.button('立即保存').click()
  await app.expectRoute(ROUTES.addressList)
  // The old coordinates belong to the old place, so a new district has to empty them.
  expect(addresses(shop)[0]).toMatchObject({ district: '滨江区', latitude: '', longitude: '' })
})

test('a region is picked down to the street, changed, and picked again without a request', async ({
  app,
  shop,
}) => {
  // Picks one level after the other. Each click waits for its option, which may appear only once
  // the level above has been chosen.
  const pick = async (...names: string[]) => {
    for (const name of names) await app.dialog.getByRole('option', { name }).click()
  }
  await app.open(`${ROUTES.addressForm}?id=1`, { as: 'shopper' })
  await app.button(/所在地区.*翠苑街道/).click()
  await pick('浙江省', '杭州市', '上城区', '湖滨街道')

  await app.button(/浙江省\/杭州市\/上城区\/湖滨街道/).click()
  // Going back to the city tab keeps the province, so the next pick starts at the city.
  await app.dialog.getByRole('tab', { name: '杭州市' }).click()
  await pick('宁波市', '海曙区', '月湖街道')
  // Counts the region requests so far. The last round goes through 浙江省 and 杭州市 again and must
  // leave this number unchanged.
  const requests = shop.sent('city').length

  await app.button(/浙江省\/宁波市\/海曙区\/月湖街道/).click()
  // Three names are enough here: the address is saved at 桐庐县 with an empty street, so 月湖街道 from
  // the earlier pick must not linger.
  await pick('浙江省', '杭州市', '桐庐县')
  await app.button('立即保存').click()
  await app.expectRoute(ROUTES.addressList)
  expect(shop.sent('city')).toHaveLength(requests)
  expect(addresses(shop)[0]).toMatchObject({ district: '桐庐县', street: '', latitude: '' })
})

test.describe('the trip from the checkout', () => {
  // The values are strings because they come back out of a query. The shop name contains &, = and
  // ?, which would split or cut the query if any step passed it on unencoded.
  const keys = {
    ...{ cartId: '7,8', pinkId: '3', couponId: '4', noCoupon: '1', delivery_type: '2', store_id: '1' },
    ...{ store_name: '米&面=店?', product_id: '5', is_store: '1', productType: '0' },
    ...{ luckRecordId: '9', is_integral: '1', report: '0', invoice_id: '2' },
  }

  test.beforeEach(({ app }) =>
    app.open(`${ROUTES.addressList}?news=1&${new URLSearchParams(keys)}`, { as: 'shopper' }),
  )

  test('a pick returns every key, also after a look at the form', async ({ app }) => {
    await app.button('编辑林小满的地址').click()
    await app.expectRoute(ROUTES.addressForm)
    await app.back()
    await app.text('林建国').click()
    // Tapping a row adds its id and `is_address` to the untouched keys. 林建国 is address 2.
    expect(await app.expectRoute(ROUTES.checkout)).toEqual({
      ...keys,
      new: '1',
      addressId: '2',
      is_address: '1',
    })
  })

  test('a new address returns every key', async ({ app }) => {
    await app.button('新增收货地址').click()
    await pasteAddress(app)
    await app.button('立即保存').click()
    const query = await app.expectRoute(ROUTES.checkout)
    // The new address is the last one stored, and its id equals the number of addresses in the
    // shop. Unlike a pick from the list, this way adds no `is_address`.
    expect(query).toEqual({ ...keys, new: '1', addressId: String(addresses(app.shop).length) })
    // One frame means that the list and the form were closed behind the checkout.
    await expect(app.page.locator('.page-frame')).toHaveCount(1)
  })
})

test('a form opened for the product popup goes back, not on to the list', async ({ app, shop }) => {
  await app.open(`${ROUTES.addressForm}?fromType=1`, { as: 'newcomer' })
  await pasteAddress(app)
  // A first address starts as the default.
  await expect(app.screen.getByRole('switch')).toBeChecked()
  await app.button('立即保存').click()
  // The form was the first page opened, so there is nothing to go back to and the way ends at
  // home.
  await app.expectRoute(ROUTES.home)
  expect(addressesOf(shop, ACCOUNTS.newcomer.uid)).toMatchObject([{ is_default: 1 }])
})

test('the new-client form checks like the other and stores nothing', async ({ app, shop }) => {
  await app.open(ROUTES.newClient)
  await app.button('立即保存').click()
  await app.expectToast('请填写收货人姓名')
  await pasteAddress(app)
  await expect(app.textbox('详细地址')).toHaveValue('江南大道100号5楼')
  await app.button('立即保存').click()
  await app.expectRoute(ROUTES.home)
  // The form shows the same complaints and takes the same paste, yet no save call may reach the
  // shop.
  expect(shop.sent('address/edit')).toEqual([])
})

test('the new-client form waits for a pasted address too', async ({ app, shop }) => {
  await app.open(ROUTES.newClient)
  // The lookup is held before the text goes in, so the tap on save surely comes while the region
  // is still unknown.
  const release = hold(shop, 'v2/cityList')
  await app.textbox('粘贴地址信息').fill('王小麦，13812345678，浙江杭州滨江区江南大道100号5楼')
  await app.tapAgain('立即保存')
  await expect(app.page.getByText('加载中', { exact: true })).toBeVisible()
  release()
  await app.expectRoute(ROUTES.home)
})

test('saving waits for a pasted address, and stores nothing when that has no match', async ({
  app,
  shop,
}) => {
  await app.open(`${ROUTES.addressForm}?id=1`, { as: 'shopper' })
  await expect(app.textbox('姓名')).toHaveValue('林小满')
  // The order matters: hold the lookup, paste, tap save, and only then let the answer through.
  // Each call sets its own hold, because the previous one has been released.
  async function pasteAndSave(text: string) {
    const release = hold(shop, 'v2/cityList')
    await app.textbox('粘贴地址信息').fill(text)
    await app.tapAgain('立即保存')
    release()
  }

  await pasteAndSave('李四 13812345678 湖南省长沙市岳麓区麓山南路1号')
  await app.expectToast('地址暂未录入，请手动选择')
  await pasteAndSave('王小麦，13812345678，浙江杭州滨江区江南大道100号5楼')
  await app.expectToast('修改成功')
  // One call for two attempts: the save that waited for the unmatched address was dropped, and the
  // later one carried the matched district.
  expect(shop.sent('address/edit')).toMatchObject([{ real_name: '王小麦', address: { district: '滨江区' } }])
})
