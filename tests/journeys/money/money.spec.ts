/*
 * Journeys through withdrawing commission, recharging compute points, paying in a store and the
 * card pack. The tests act on the screens through app, arrange refusals, lost replies and delays
 * on the demo shop beforehand, and then check both the text shown and the requests in shop.sent,
 * where the count proves that a repeated tap sent no second payment. Some also read or change the
 * shop's own records directly, such as a user's commission, the payment channels or an order's
 * remaining uses, and the screens pick the change up when they next load. Timers are driven
 * through page.clock where a pause or a poll matters.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { orderByNumber, ORDERS } from '#demo/trade/orders/state'
import { offlineOrders } from '#demo/trade/payment/offline'
import { payChannels } from '#demo/trade/payment/state'
import type { App } from '../../support/app'
import { hold, stopClock } from '../../support/gates'
import { pay } from '../../support/payment'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const member = { as: 'distributor' } as const
const shopper = { as: 'shopper' } as const

const choice = (app: App, name: string | RegExp) => app.screen.getByRole('radio', { name })

test.describe('withdrawing', () => {
  const amount = (app: App) => app.textbox('提现金额')

  test('to a bank card is sent once for a double tap, and can be cancelled', async ({ app, shop }) => {
    // The shop's own record, not a copy, so the later checks see the commission drop to 220.00 and
    // return to 320.00.
    const user = userById(shop, ACCOUNTS.distributor.uid)
    await app.open(ROUTES.centre, member)
    await app.text('佣金提现').click()
    await app.textbox('持卡人').pressSequentially('Zhou Lan')
    await app.textbox('卡号').fill('6222020200112233')
    await amount(app).fill('9.99')
    await amount(app).selectText()
    // Replaces the selected 9.99 in one input, as a paste would. The third decimal is cut, giving
    // 100.00.
    await app.page.keyboard.insertText('100.009')
    await app.tap('立即提现')
    await app.expectToast('请选择银行')
    await app.tap(/^银行/)
    await app.dialog.getByText('中国工商银行').click()
    await app.tap('确定')

    // The two methods keep separate amounts: Alipay still shows 0, while the bank tab has its
    // 100.00, less 0.60 in fees, which makes 99.4.
    await app.tab('支付宝').click()
    await expect(app.text(/实际到账:￥0$/)).toBeVisible()
    await app.tab('银行卡').click()
    await expect(app.text(/实际到账:￥99.4$/)).toBeVisible()

    const answer = hold(shop, 'extract/cash')
    await app.doubleTap(app.button('立即提现'))
    await app.tapAgain('立即提现')
    answer()
    await app.expectToast('申请提现成功')
    // The form stays on screen for a moment after success, so a tap in that time must not apply
    // again.
    await app.tapAgain('立即提现')
    await app.expectRoute(ROUTES.withdrawalSent)
    expect(shop.sent('extract/cash')).toHaveLength(1)
    await app.tap('好的')
    await expect(app.text('待审核')).toBeVisible()
    expect(user.commissionCount).toBe('220.00')

    await app.tap('今日', '取消提现', '取消', '取消提现')
    await app.doubleTap(app.button('确认'))
    await app.expectToast('已取消提现')
    await expect(app.text('暂无数据~')).toBeVisible()
    expect([user.commissionCount, shop.sent(/extract\/cancel/).length]).toEqual(['320.00', 1])

    await app.back()
    await app.back()
    await app.tap('立即提现')
    await app.settled()
    expect(shop.sent('extract/cash')).toEqual([
      {
        ...{ name: 'ZhouLan', cardnum: '6222020200112233', bankname: '中国工商银行' },
        ...{ money: '100.00', extract_type: 'bank', channel_type: 'app' },
      },
    ])
    await app.open(ROUTES.withdraw)
    await expect(app.textbox('卡号')).toHaveValue('6222020200112233')
  })

  test('to the balance, after a failed load and a refusal, shows the new total', async ({
    app,
    page,
    shop,
  }) => {
    shop.spoil('extract/bank', { refuse: '服务繁忙', times: 1 })
    await app.open(ROUTES.withdraw, member)
    await app.tap('重新加载')
    await app.tab('余额').click()
    await expect(app.text('提现手续费')).toHaveCount(0)

    await stopClock(page)
    await amount(app).fill('999')
    await app.tap('立即提现')
    await app.expectToast('可提现佣金不足')
    await app.tap('全部提现', '立即提现')
    // Two taps have left one request so far, and running 1.5 seconds on the stopped clock adds
    // none. The tap after resume is the one that leads on to the account.
    await page.clock.runFor(1500)
    await app.settled()
    expect(shop.sent('extract/cash')).toHaveLength(1)

    await page.clock.resume()
    await app.tap('立即提现')
    await app.expectRoute(ROUTES.account)
    await expect(app.text('1580.50')).toBeVisible()
  })

  test('whose reply is lost shows what is left, and must be typed anew', async ({ app, shop }) => {
    shop.spoil('extract/cash', { lost: true, times: 1 })
    await app.open(ROUTES.withdraw, member)
    await app.tab('余额').click()
    await amount(app).fill('100')
    await app.tap('立即提现')
    await app.expectToast('系统错误，申请可能已提交，请先查看提现记录')
    // The withdrawal of 100 did take place, which leaves 220.00 of 320.00. The amount is emptied
    // so that a stray tap cannot send it twice.
    await expect(app.text('220.00', { exact: true })).toBeVisible()
    await expect(amount(app)).toHaveValue('')
  })

  test("to WeChat sends WeChat's own picture", async ({ app, shop }) => {
    await app.open(ROUTES.withdraw, member)
    await app.tab('支付宝').click()
    await addPictures(app, 1)
    await expect(app.button('删除图片1')).toBeVisible()
    // The picture added for Alipay must not count for WeChat, so the first attempt there stops at
    // the missing picture.
    await app.tab('微信').click()
    await app.textbox('账号').fill('qinglan')
    await app.tap('全部提现', '立即提现')
    await app.expectToast('请上传图片')
    await addPictures(app, 1)
    await expect(app.button('删除图片1')).toBeVisible()
    await app.tap('立即提现')
    await app.expectRoute(ROUTES.withdrawalSent)
    expect(shop.sent('extract/cash')).toMatchObject([{ weixin: 'qinglan', qrcode_url: expect.any(String) }])
  })

  test('the records and their filter start over on each show', async ({ app }) => {
    await app.open(ROUTES.withdrawals, member)
    await app.tap('昨日')
    await expect(app.text('暂无数据~')).toBeVisible()
    await app.tap('快捷菜单', '快捷入口2')
    await app.expectRoute(ROUTES.search)
    // Coming back counts as a new show: the filter 昨日 gives way to 全部, and the list has its
    // records again.
    await app.back()
    await expect(app.button('全部')).toHaveAttribute('aria-pressed', 'true')
    await expect(app.text('待收款')).toBeVisible()
  })

  test('a transfer that is not found leads back', async ({ app, shop }) => {
    await app.open(`${ROUTES.receiving}?id=99&type=2`, member)
    await app.expectToast('提现记录不存在')
    await app.expectRoute(ROUTES.home)
    expect(shop.sent('extract/detail')).toEqual([{ order_id: '99', type: '2' }])
  })
})

test('a recharge is paid at the cashier and adds compute points', async ({ app, shop }) => {
  const available = app.screen.locator('.asset-head .value')
  await app.open(ROUTES.centre, shopper)
  const answer = hold(shop, 'ai/wallet')
  await app.text('算力充值').click()
  await choice(app, /¥200$/).click()
  await app.expectToast('正在加载中')
  await app.tap(/^确认充值/)
  await app.expectToast('正在加载中')
  answer()
  await choice(app, /¥30$/).click()
  // Waits for a digit other than zero, as an early read could take the figure shown before the
  // wallet arrives and spoil the comparison below.
  await expect(available).toHaveText(/[1-9]/)
  const before = Number(await available.innerText())

  shop.spoil('recharge/recharge', { refuse: '充值繁忙', times: 1 })
  await app.tap('确认充值 ¥30')
  await app.expectToast('充值繁忙')
  await app.doubleTap(app.button('确认充值 ¥30'))
  expect(await app.expectRoute(ROUTES.cashier)).toMatchObject({ from_type: 'recharge' })
  expect(shop.sent('recharge/recharge')).toEqual(Array(2).fill({ price: '30.00', rechar_id: 0, type: 0 }))
  await pay(app, '模拟成功')
  await app.expectRoute('pages/ai/wallet')

  await app.open(ROUTES.recharge)
  // A recharge of ¥30 is worth 300 points, ten for each yuan.
  await expect(available).toHaveText(String(before + 300))
  await app.open(ROUTES.centre)
  await app.tap('充值开票')
  await expect(app.screen).toContainText(/实付\s*30\.00/)
})

test.describe('paying in a store', () => {
  const CHECK = 'order/offline/check/price'
  const CREATE = 'order/offline/create'
  const amount = (app: App) => app.textbox('支付金额')

  test('takes the member price of the last amount from the balance', async ({ app, shop }) => {
    await app.open(ROUTES.centre, member)
    await app.text('到店付款').click()
    await choice(app, /余额支付/).click()
    await app.tap('确认')
    await app.expectToast('请输入支付金额')
    // The quote comes with a thousands separator, which must be gone both on screen and in the
    // order: 1,800.00 becomes 1800.00.
    shop.spoil(CHECK, { data: { pay_price: '1,800.00' }, times: 1 })
    await amount(app).fill('2000')
    await expect(app.text('会员优惠价：￥1800.00')).toBeVisible()
    await app.tap('确认')
    await app.expectToast('余额不足')
    expect(shop.sent(CREATE)).toMatchObject([{ price: '1800.00' }])

    // The old query must be caught by its own hold before the second hold is set, which is why the
    // test polls in between. The answer for 10 arrives first and has to be ignored; the confirm,
    // tapped while both are outstanding, waits for the price of 100, which is 90.00.
    const answerOld = hold(shop, CHECK)
    await amount(app).fill('10')
    await expect.poll(() => shop.sent(CHECK)).toContainEqual({ pay_price: 10 })
    const answerNew = hold(shop, CHECK)
    await amount(app).fill('100')
    await expect(app.text('会员优惠价')).toHaveCount(0)
    await app.doubleTap(app.button('确认'))
    answerOld()
    answerNew()
    expect(await app.expectRoute(ROUTES.offlineResult)).toEqual({ site_name: '禾岚食品优选' })
    expect(shop.sent(CREATE).slice(1)).toEqual([
      { type: 3, pay_type: 'yue', from: 'weixinh5', price: '90.00', money: 100, store_id: 0 },
    ])

    await app.open(ROUTES.account)
    await expect(app.screen.locator('.ledger-row').first()).toHaveText(/到店付款.*-90\.00/)
  })

  test('sends nothing when the member price that it waits for fails, or comes after the user has left', async ({
    app,
    page,
    shop,
  }) => {
    await page.clock.install()
    await app.open(ROUTES.centre, member)
    await app.text('到店付款').click()
    await choice(app, /余额支付/).click()
    // This hold ends in a refusal. The waiting confirm must then stop and say that a further one
    // pays the full amount, rather than do so by itself.
    const refuse = hold(shop, CHECK, { refuse: '查价失败' })
    await amount(app).fill('100')
    await app.tap('确认')
    refuse()
    await app.expectToast('会员价查询失败，再次确认将按原价支付')

    const answer = hold(shop, CHECK)
    await amount(app).fill('200')
    await app.tap('确认')
    await page.clock.runFor(10_000)
    await page.clock.resume()
    // The price arrives when the form has been left, so the pending confirm is dropped with a
    // notice and no order is created.
    await app.back()
    answer()
    await app.expectToast('付款未提交，请重新确认')
    await app.settled()
    expect(shop.sent(CREATE)).toEqual([])
  })

  test('stays on the filled form until WeChat has paid, and then pays no more', async ({ app, shop }) => {
    await app.open(ROUTES.offlinePay, member)
    await expect(choice(app, '微信支付')).toBeChecked()
    shop.spoil(CHECK, { refuse: '查价失败', times: 1 })
    await amount(app).fill('12.')
    await app.expectToast('查价失败')

    // The loop covers an error status, for which the shop's message is shown, and a payment
    // address that is not a web page, which must end as a failure instead of being opened.
    const unsafe = { status: 'WECHAT_H5_PAY', result: { jsConfig: { mweb_url: 'javascript:alert(1)' } } }
    for (const data of [{ status: 'PAY_ERROR' }, unsafe]) {
      shop.spoil(CREATE, { data, times: 1 })
      await app.tap('确认')
      await app.expectToast(data === unsafe ? '支付失败' : 'ok')
    }
    await app.tap('确认', '模拟取消')
    await app.expectToast('取消支付')
    await app.tap('确认', '模拟失败')
    await app.expectToast('支付失败')
    await app.tap('确认', '模拟成功')
    await app.expectToast('支付成功')
    await app.tapAgain('确认')
    await app.expectRoute(ROUTES.offlineResult)
    // Five orders: the two spoiled, the cancelled, the failed and the paid one. The tap after
    // success adds none. As the price check failed, price is the typed amount, with 12. read as
    // 12.
    expect(shop.sent(CREATE)).toMatchObject(Array(5).fill({ pay_type: 'weixin', price: 12, money: 12 }))
    expect(offlineOrders(shop).filter(({ paid }) => paid)).toHaveLength(1)
  })

  test('pays only what reads as an amount, and not again after WeChat could not tell', async ({
    app,
    page,
    shop,
  }) => {
    // Replaces the page's provider script, so that WeChat payment seems present and reports an
    // outcome it cannot tell. It has to be routed before the page opens and loads it.
    const providers = `window.shopProviders = {
      getProviders: async () => ({ providers: ['wxpay'] }), pay: async () => ({ outcome: 'unknown' }) }`
    await page.route('**/demo/providers.js', (route) => route.fulfill({ body: providers }))
    await app.open(ROUTES.offlinePay, shopper)
    await expect(choice(app, '微信支付')).toBeChecked()
    // A comma, a third decimal or a unit makes the text no amount, and neither a price check nor
    // an order may go out.
    for (const text of ['12,50', '1,288.00', '0.005', '5元']) {
      await amount(app).fill(text)
      await app.tap('确认')
      await app.expectToast('请输入正确的支付金额')
    }
    expect([shop.sent(CHECK), shop.sent(CREATE)]).toEqual([[], []])

    await amount(app).fill('12.50')
    await app.tap('确认')
    await app.expectToast('支付结果待确认，请先查看微信账单')
    await expect(amount(app)).toHaveValue('')
    expect(shop.sent(CREATE)).toMatchObject([{ money: 12.5, price: 12.5 }])
  })

  test('asks for the amount again when the order exists, or the reply to a payment is lost', async ({
    app,
    shop,
  }) => {
    await app.open(ROUTES.offlinePay, shopper)
    await choice(app, /可用余额:500.00￥/).click()
    await amount(app).fill('20')
    // The spoiled answer takes no money, so the balance is still 500.00 at the next attempt; the
    // payment with the lost reply does count and leaves 480.00.
    shop.spoil(CREATE, { data: { status: 'ORDER_EXIST' }, times: 1 })
    await app.tap('确认')
    await app.expectToast('ok')
    await expect(amount(app)).toHaveValue('')

    await amount(app).fill('20')
    shop.spoil(CREATE, { lost: true, times: 1 })
    await app.tap('确认')
    await app.expectToast('支付结果待确认，请先核对余额')
    await expect(choice(app, /可用余额:480.00￥/)).toBeChecked()
    await app.tap('确认')
    await app.expectToast('请输入支付金额')
    expect(shop.sent(CREATE)).toHaveLength(2)
  })

  test('empties a form that was opened before the payment of an earlier one went through', async ({
    app,
    page,
    shop,
  }) => {
    const payFromBalance = async () => {
      await app.text('到店付款').click()
      await choice(app, /余额支付/).click()
      await amount(app).fill('20')
      await app.tap('确认')
    }
    await page.clock.install()
    await app.open(ROUTES.centre, shopper)
    const answer = hold(shop, CREATE)
    await payFromBalance()
    await expect.poll(() => shop.sent(CREATE)).toHaveLength(1)
    await page.clock.runFor(10_000)
    await page.clock.resume()
    await app.back()

    await payFromBalance()
    // The first payment still blocks the second form. Once it is answered, that form takes the new
    // balance of 480.00 and loses its amount, so the 20 are not paid twice.
    await app.expectToast('上一次操作还在处理中，请稍候')
    answer()
    await expect(choice(app, /可用余额:480.00￥/)).toBeVisible()
    await expect(amount(app)).toHaveValue('')
    expect(shop.sent(CREATE)).toHaveLength(1)
  })

  test('sends its own window to a web payment, which must know the shop, and empties the form', async ({
    app,
    page,
    shop,
  }) => {
    const mweb_url = 'https://pay.example.com/order/1'
    await page.route(mweb_url, (route) => route.fulfill({ body: '' }))
    shop.spoil(CREATE, { data: { status: 'WECHAT_H5_PAY', result: { jsConfig: { mweb_url } } } })
    await app.open(ROUTES.offlinePay, shopper)
    await expect(choice(app, '微信支付')).toBeChecked()
    await amount(app).fill('12')
    // The wait is set up before the tap, otherwise the navigation could be over before anyone
    // listens. The referer shows that the payment page was opened from the shop's own address.
    const [visit] = await Promise.all([page.waitForRequest(mweb_url), app.tap('确认')])
    expect(visit.headers().referer).toContain('127.0.0.1')
    await expect(page).toHaveURL(mweb_url)
    await page.goBack()
    await expect(amount(app)).toHaveValue('')
  })

  test('needs an open method, and leads home when it is switched off', async ({ app, shop }) => {
    const channels = payChannels(shop)
    // Changes the shop's own channels: offline alone stays open, and that is no choice on this
    // form, so no member price appears and the confirm has nothing to pay with.
    for (const channel of channels) channel.status = channel.pay_type === 'offline'
    await app.open(ROUTES.offlinePay, shopper)
    await amount(app).fill('5')
    await app.expectNoToast()
    await expect(app.text('会员优惠价')).toHaveCount(0)
    await app.tap('确认')
    await app.expectToast('请选择支付方式')

    // Emptied in place, because the shop reads this same array.
    channels.length = 0
    await app.open(ROUTES.offlinePay)
    await expect(app.dialog).toContainText('线下支付已关闭')
    await app.dialog.getByRole('button').click()
    await app.expectRoute(ROUTES.home)
  })
})

test.describe('the card pack', () => {
  test('a service card follows its write-offs and is deleted when finished', async ({ app, page, shop }) => {
    const line = orderByNumber(shop, ORDERS.timesCard).cartInfo[0]!
    await app.open(ROUTES.centre, shopper)
    await app.text('我的卡包').click()
    await expect(app.text(line.productInfo.store_name)).toBeVisible()
    await expect(app.button('删除')).toHaveCount(0)

    await page.clock.install()
    await app.text(line.productInfo.store_name).click()
    await expect(app.screen.getByAltText('核销码')).toBeVisible()
    line.write_surplus_times = 0
    await page.clock.fastForward(30_000)
    await expect(app.text(`${line.write_times}已核销`)).toBeVisible()
    await app.back()
    await page.clock.fastForward(30_000)
    await app.settled()
    // One request on opening and one from the poll. The thirty seconds after leaving add none, so
    // the poll must end with the screen.
    expect(shop.sent(/card\/holder/)).toHaveLength(2)

    await app.open(ROUTES.cardPack)
    await expect(app.text('核销完成')).toBeVisible()
    await app.doubleTap(app.button('删除'))
    await app.expectToast('删除成功')
    await expect(app.text(line.productInfo.store_name)).toHaveCount(0)
    expect(shop.sent(/del\/holder/)).toHaveLength(1)
  })

  test("a card item's benefits each offer their next step", async ({ app, shop }) => {
    const { id, benefits } = orderByNumber(shop, ORDERS.cardItem)
    // The benefits are set up before the card opens, to have three states side by side: the first
    // still to be written off, the second waiting for service, the third used up and reviewed.
    Object.assign(benefits[1]!, { product_type: '6', waiting_service: '2' })
    Object.assign(benefits[2]!, { write_surplus_times: 0, is_reply: 1 })
    await app.open(`${ROUTES.heldCard}?id=${id}`, shopper)
    await expect(app.text('2待服务')).toBeVisible()
    await expect(app.text('已评价')).toBeVisible()
    await app.tap('去预约')
    await app.expectToast('该功能已下线')

    await app.tap('去核销')
    await expect(app.dialog.getByAltText('核销码')).toBeVisible()
    await expect(app.dialog).not.toContainText('收银台')
    // Used up while the code is on display; closing the dialog has to bring the new state, with
    // 去评价 in place of 去核销.
    benefits[0]!.write_surplus_times = 0
    await app.tap('关闭', '去评价')
    expect(await app.expectRoute(ROUTES.reviewForm)).toEqual({ unique: benefits[0]!.unique, uni: String(id) })
  })
})
