/*
 * Plays both ends of the customer service chat: the test acts as the user in the page, while the
 * demo service desk speaks as the agent, hands over to another agent, goes offline or cuts the
 * line. Messages travel over a web socket and earlier ones come page by page from the record call,
 * so the tests check that the two sources join without gaps or doubles. Opening the chat waits for
 * the connection on both sides before anything else happens. The rest covers the cards sent from
 * products, orders and after-sales records, and the feedback form used when no agent is there.
 */
import type { Page } from '@playwright/test'
import {
  AGENTS,
  agentSays,
  conversationOf,
  serviceDesk,
  setAgentOnline,
  transferTo,
} from '#demo/account/chat/state'
import { ACCOUNTS, revokeTokens } from '#demo/account/users/state'
import { GOODS } from '#demo/catalogue/goods/state'
import { saleIn } from '#demo/trade/after-sales/state'
import { ordersOf } from '#demo/trade/orders/state'
import type { App } from '../../support/app'
import { hold } from '../../support/gates'
import { addPictures } from '../../support/pictures'
import { ROUTES } from '../../support/routes'
import { expect, test } from '../../support/test'

const RECORD = 'v2/user/service/record'
const { uid } = ACCOUNTS.shopper

const input = (app: App) => app.screen.getByPlaceholder('请输入内容')
const messages = (app: App) => app.screen.getByRole('log').getByRole('article')
/**
 * The open sockets as the service desk sees them. The keys are the sockets themselves, which lets
 * a test cut the line from the far end.
 */
const connections = (app: App) => serviceDesk(app.shop).connections

/**
 * Checks both ends, because the desk may count the socket before the page has dropped its notice.
 * The count of one also rules out a second line left open.
 */
async function connected(app: App) {
  await expect.poll(() => connections(app).size).toBe(1)
  await expect(app.page.getByText('客服连接中...')).toBeHidden()
}

async function openChat(app: App, query = '') {
  await app.open(`${ROUTES.chat}${query}`, { as: 'shopper' })
  await connected(app)
}

/**
 * Has to be called before the page connects, since it only hears of sockets opened later. The
 * returned array goes on filling, so it can be polled. Sockets whose address lacks `/ws?` are not
 * recorded.
 */
function framesSent(page: Page) {
  const frames: unknown[] = []
  page.on('websocket', (socket) => {
    if (socket.url().includes('/ws?'))
      socket.on('framesent', (frame) => frames.push(JSON.parse(String(frame.payload))))
  })
  return frames
}

async function say(app: App, text: string) {
  await input(app).fill(text)
  await input(app).press('Enter')
}

test('from a product the user sends its card, text and a picture, then reopens and pages back', async ({
  app,
  page,
  shop,
}) => {
  const frames = framesSent(page)
  await app.open(`${ROUTES.product}?id=${GOODS.orange}`, { as: 'shopper' })
  await app.button(/客服/).first().click()
  await connected(app)
  await expect(app.screen.getByRole('heading', { name: '客服小禾' })).toBeVisible()

  await app.button('发送客服').click()
  await expect(app.text(/这款正当季/)).toBeInViewport()
  await expect(app.button('发送客服')).toBeHidden()
  // The user must be assigned to agent 901 before the first message, so the order of these two
  // frames counts. The card carries nothing but the product id, as type 5.
  expect(frames.slice(0, 2)).toEqual([
    { type: 'to_chat', data: { id: 901 } },
    { type: 'chat', data: { msn: GOODS.orange, type: 5, to_uid: 901 }, form_type: 2 },
  ])

  // Spaces alone are refused with a complaint and never become a message; the last three messages
  // checked below leave no room for one.
  await say(app, '   ')
  await app.expectToast('请输入内容')
  await input(app).fill('甜吗')
  await app.button('表情').click()
  await app.button('em-tlj-5').click()
  await app.button('发送').click()
  // The emoji is sent as the text `[em-tlj-5]` and becomes an element only when drawn, as the
  // stored message below shows.
  await expect(messages(app).filter({ hasText: '甜吗' }).locator('.em.em-tlj-5')).toBeInViewport()
  await expect(input(app)).toHaveValue('')

  await addPictures(app, 1, '发送图片')
  await expect(app.text(/图片收到了/)).toBeInViewport()
  // The agent answers in between, so the user's own messages are filtered out before the last
  // three are taken.
  expect(
    conversationOf(shop, uid)
      .filter((sent) => !sent.agent)
      .slice(-3),
  ).toMatchObject([
    { kind: 5, msn: String(GOODS.orange) },
    { kind: 1, msn: '甜吗[em-tlj-5]' },
    { kind: 3, msn: expect.stringContaining('/uploads/') },
  ])

  await app.back()
  // Leaving the page has to close its line, or the reopened chat would be counted as a second one.
  await expect.poll(() => connections(app).size).toBe(0)
  await app.button(/客服/).first().click()
  await connected(app)
  await expect(messages(app)).toHaveCount(15)
  await expect(app.text(/图片收到了/)).toBeInViewport()

  const log = app.screen.getByRole('log')
  await app.scroll(0, log)
  // The reopened chat starts with the 15 newest messages, and scrolling to the top adds the 9
  // older ones.
  await expect(messages(app)).toHaveCount(24)
  const [list, anchor] = [await log.boundingBox(), await app.screen.locator('#msg-10').boundingBox()]
  // Message 10 was at the top before the older ones came in above it, and it must stay near there.
  // A precision of -1 allows less than 5 pixels of difference, so roughly 55 to 65 pass.
  expect(anchor!.y - list!.y).toBeCloseTo(60, -1)
  // The first opening is cut off. A zero asks for the newest page; the next request names the
  // oldest message shown, 10, and the agent.
  expect(shop.sent(RECORD).slice(1)).toEqual([
    { limit: '15', uidTo: '0', toUid: '0' },
    { limit: '15', uidTo: '10', toUid: '901' },
  ])
})

test('an order goes to the agent as a card that opens it, and whoever takes over meanwhile is addressed', async ({
  app,
  page,
  shop,
}) => {
  const { order_id } = ordersOf(shop, uid)[0]!
  const frames = framesSent(page)
  await openChat(app, `?orderId=${order_id}`)
  await app.button('发送客服').click()
  await app.button(new RegExp(`^订单号: ${order_id}`)).click()
  expect(await app.expectRoute(ROUTES.order)).toEqual({ order_id })

  // The transfer happens while the order covers the chat, so the app has to take it in before the
  // user returns.
  transferTo(shop, AGENTS.senior)
  await app.settled()
  await app.back()
  await expect.poll(() => frames).toContainEqual({ type: 'to_chat', data: { id: AGENTS.senior.uid } })
})

test('an after-sales record goes as its own kind of card, which opens the record', async ({ app, shop }) => {
  const { order_id } = saleIn(shop, 'toSend')
  await openChat(app, `?orderId=${order_id}&isReturen=1`)
  await expect(app.text(`订单号：${order_id}`)).toBeVisible()
  await app.button('发送客服').click()
  await app.button(new RegExp(`^订单号: ${order_id}`)).click()
  expect(await app.expectRoute(ROUTES.order)).toEqual({ order_id, isReturen: '1' })
  // An after-sales card is stored as kind 7 and holds the order number. The page it opens is the
  // order page, told apart by `isReturen`.
  expect(conversationOf(shop, uid).filter(({ kind }) => kind === 7)).toMatchObject([{ msn: order_id }])
})

test('text is never drawn as markup, and an agent’s markup is cleaned', async ({ app, page, shop }) => {
  // If the handler ever ran, it would set the page title to "run", which is checked at the end.
  const attack = '<img src="data:," onerror="document.title=`run`"><b class="card">粗体</b>'
  await openChat(app)
  // Sent as plain text, the tags have to appear letter by letter.
  agentSays(shop, uid, attack)
  await expect(messages(app).last()).toContainText(attack)

  // Sent as kind 2, the message is drawn as markup: the bold text stays, its class and the handler
  // go, and the class of the emoji has to survive because it brings the picture.
  agentSays(shop, uid, `${attack}<img class="em em-tlj-7">`, 2)
  await expect(messages(app).last().locator('b')).toHaveText('粗体')
  await expect(messages(app).last().locator('.em-tlj-7')).toHaveCSS('background-image', /look\.png/)
  await expect(messages(app).locator('[onerror], b.card')).toHaveCount(0)
  expect(await page.title()).not.toBe('run')
})

test('after a transfer the new agent is addressed and shown; a message goes out once, or keeps its text', async ({
  app,
  shop,
}) => {
  await openChat(app, `?productId=${GOODS.orange}`)
  transferTo(shop, AGENTS.senior)
  const avatars = (path: string) => messages(app).locator(`img[src$="${path}"]`)
  await expect(avatars(AGENTS.senior.avatar).last()).toBeVisible()
  // The messages already on the screen take the new agent's picture too, so none with the old one
  // may remain.
  await expect(avatars(AGENTS.first.avatar)).toHaveCount(0)
  await say(app, '在吗')
  await expect(app.text(/我来帮您看看/)).toBeVisible()

  async function loseLine() {
    for (const socket of connections(app).keys()) socket.terminate()
    await app.expectToast('连接失败')
  }
  await loseLine()
  // The agent changes while the line is down, and the message is sent before the app is known to
  // be connected again. It must still go out once and clear the field.
  transferTo(shop, AGENTS.first)
  await say(app, '还在吗')
  await expect(messages(app).filter({ hasText: '还在吗' })).toHaveCount(1)
  await expect(input(app)).toHaveValue('')
  await connected(app)

  // The line comes back by itself, but the app does not know the new agent yet.
  const agent = hold(shop, RECORD)
  await loseLine()
  transferTo(shop, AGENTS.senior)
  await connected(app)
  // The line is up but the record answer is still held, so the message has to wait for the agent's
  // name and not go to the previous one.
  await say(app, '请问')
  agent()
  await expect(messages(app).filter({ hasText: '请问' })).toHaveCount(1)

  // Without a valid token the line cannot come back. The text then stays in the field and the card
  // stays on offer, so nothing is lost unnoticed.
  revokeTokens(shop, uid)
  await loseLine()
  await say(app, '好的')
  await app.expectToast('连接失败')
  await expect(input(app)).toHaveValue('好的')
  await app.button('发送客服').click()
  await expect(app.button('发送客服')).toBeVisible()
})

test('with the agent offline the user leaves feedback', async ({ app, shop }) => {
  await openChat(app)
  setAgentOnline(shop, false)
  await expect(app.dialog).toContainText('客服已下线，是否需要反馈？')
  await app.button('确定').click()
  await app.expectRoute(ROUTES.feedback)

  // Opened with the agent already offline, the chat leads to the form without asking.
  await app.open(ROUTES.chat)
  await app.expectRoute(ROUTES.feedback)
  // Each row fills one field and the earlier ones keep their values, so the complaint moves on
  // from name to phone to content. Changing the order of the rows would change the complaints.
  for (const [placeholder, value, complaint] of [
    ['请输入您的姓名', '', '请填写姓名'],
    ['请输入您的姓名', '林小满', '请填写正确的手机号码'],
    ['请输入您的联系电话', '12800000001', '请填写正确的手机号码'],
    ['请输入您的联系电话', '13800000001', '请填写内容'],
  ] as const) {
    await app.screen.getByPlaceholder(placeholder).fill(value)
    await app.button('提交').click()
    await app.expectToast(complaint)
  }
  await app.screen.getByPlaceholder('请填写内容').fill('想改收货时间')
  await app.doubleTap(app.button('提交'))
  await app.expectToast('反馈已提交')
  await app.expectRoute(ROUTES.home)
  // One entry, although the button was double-tapped.
  expect(serviceDesk(shop).feedback).toEqual([
    { uid, rela_name: '林小满', phone: '13800000001', content: '想改收货时间' },
  ])
})

test('what was said while the line was down shows once it is back', async ({ app, shop }) => {
  // Cuts the line, lets the agent speak into the gap and waits for the last of those messages.
  // `comeBack` can hurry the return; by default the app reconnects by itself.
  async function miss(texts: string[], comeBack = async () => {}) {
    for (const socket of connections(app).keys()) socket.terminate()
    await app.expectToast('连接失败')
    for (const text of texts) agentSays(shop, uid, text)
    await comeBack()
    await expect(messages(app).last()).toContainText(texts.at(-1)!)
  }
  await openChat(app)
  const shown = await messages(app).count()
  await miss(['您还在吗'])
  await expect(messages(app)).toHaveCount(shown + 1)

  // More than a page: the rest comes by paging back, without a hole.
  await miss(
    Array.from({ length: 16 }, (_, index) => `第${index}条`),
    async () => {
      // Hiding and showing the page stands for a user who comes back to the app.
      await app.turn('hidden')
      await app.turn('visible')
    },
  )
  // A page holds 15, so of the 16 missed messages 第1条 to 第15条 are shown and 第0条 is left out. The
  // older rows had to give way, or the gap would sit in the middle of the list.
  await expect(messages(app)).toHaveCount(15)
  await expect(app.text('第15条')).toBeInViewport()
  await app.scroll(0, app.screen.getByRole('log'))
  // Paging back puts 15 older messages on top, at places 0 to 14, so the one that was left out is
  // the last of them.
  await expect(messages(app).nth(14)).toContainText('第0条')
})

test("without an answer the chat stays, and the network's return brings its line back", async ({
  app,
  page,
  shop,
}) => {
  // `spoil` returns the function that ends the fault, so the test decides when the retry can
  // succeed.
  let heal = shop.spoil(RECORD, { offline: true })
  await app.open(ROUTES.chat, { as: 'shopper' })
  await input(app).fill('在吗')
  await app.expectToast('请求失败')
  heal()
  await app.tap('重新加载')
  await connected(app)
  await expect(messages(app)).toHaveCount(15)

  // The same fault while paging back: the 15 messages stay, and the retry adds the remaining 3.
  heal = shop.spoil(RECORD, { offline: true })
  await app.scroll(0, app.screen.getByRole('log'))
  await app.expectToast('请求失败')
  heal()
  await app.tap('重新加载')
  await expect(messages(app)).toHaveCount(18)

  await page.context().setOffline(true)
  for (const socket of connections(app).keys()) socket.terminate()
  await app.expectToast('连接失败')
  // The one try without the network.
  await app.expectToast('连接失败')
  await page.context().setOffline(false)
  await connected(app)
  // The text typed before the first failure has outlived every retry and reconnection.
  await expect(input(app)).toHaveValue('在吗')
})
