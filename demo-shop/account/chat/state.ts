/*
 * Holds a shop's chat: the agent on duty, the messages, the feedback and the open sockets.
 * Messages of all shoppers share one list and are filtered by customer on reading. postMessage
 * stores a message and pushes it, and messageRecord builds the same shape for the push and for the
 * history.
 */
import type { WebSocket } from 'ws'
import type { ChatMessage, Feedback } from '@/api/account/chat'
import { products } from '../../catalogue/goods/state'
import { DAY, dateText, MINUTE, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import { saleLines } from '../../trade/after-sales/record'
import { salesOf } from '../../trade/after-sales/state'
import { withPackages } from '../../trade/orders/packages'
import { ordersOf } from '../../trade/orders/state'
import { ACCOUNTS, userById } from '../users/state'

export const AGENTS = {
  first: { uid: 901, nickname: '客服小禾', avatar: '/uploads/avatars/6.png' },
  senior: { uid: 902, nickname: '客服主管阿岚', avatar: '/uploads/avatars/7.png' },
}

type Agent = typeof AGENTS.first

interface Message {
  id: number
  /** The shopper whose conversation it belongs to. */
  customer: number
  /** Absent when the shopper wrote it. */
  agent?: Agent
  /**
   * Decides how msn is read: a product id for 5, an order_id among the orders for 6 and among the
   * after-sales for 7. Other kinds get no attachment.
   */
  kind: number
  msn: string
  time: number
}

/** The shopper's earlier questions, each with its answer. */
const EARLIER = [
  ['你好，请问杭州多久能送到？', '您好，16点前付款当天发出，次日就能送到。'],
  ['生鲜是冷链配送吗？', '是的，全程冷链，箱内还会放冰袋。'],
  ['可以指定送货时间吗？', '下单时在备注里写明就可以。'],
  ['能开发票吗？', '可以，把抬头和税号发在这里，开好后发到您的邮箱。'],
  ['大米是今年的新米吗？', '是今年十月的新米，下单后现碾。'],
  ['牛排收到后怎么保存？', '直接冷冻，吃的前一晚移到冷藏解冻。'],
  ['积分有什么用？', '下单时可以抵现，也能在积分商城兑换好礼。'],
  ['礼盒能附贺卡吗？', '可以，把祝福语写在备注里就好。'],
  ['上次的橙子很甜[em-tlj-4]', '谢谢喜欢[em-tlj-3] 有需要随时找我。'],
] as const

const seedMessages = (): Message[] =>
  EARLIER.flatMap(([question, answer], index) => {
    // The nine questions are one day apart, from nine days ago to yesterday. They take ids 1 to 18
    // without a gap, as postMessage counts on.
    const asked = now() - (EARLIER.length - index) * DAY
    const common = { customer: ACCOUNTS.shopper.uid, kind: 1 }
    return [
      { ...common, id: index * 2 + 1, msn: question, time: asked },
      { ...common, id: index * 2 + 2, msn: answer, time: asked + MINUTE, agent: AGENTS.first },
    ]
  })

export const serviceDesk = defineState(() => ({
  agent: AGENTS.first,
  online: true,
  messages: seedMessages(),
  feedback: [] as (Feedback & { uid: number })[],
  /** The open sockets, each with its user. */
  connections: new Map<WebSocket, number>(),
}))

export const conversationOf = (shop: Shop, customer: number): Message[] =>
  serviceDesk(shop).messages.filter((message) => message.customer === customer)

function attachment(shop: Shop, { kind, msn, customer }: Message): Partial<ChatMessage> {
  if (kind === 5) {
    // A product that is off sale is treated like an unknown one, and productInfo becomes an empty
    // list.
    const product = products(shop).find(({ id, is_show }) => is_show && id === Number(msn))
    if (!product) return { productInfo: [] }
    const { store_name, image, skus } = product
    return { productInfo: { store_name, image, price: skus[0].price } }
  }
  if (kind === 7) {
    const found = salesOf(shop, customer).find(({ sale }) => sale.order_id === msn)
    return { orderInfo: found ? { order_id: msn, cartInfo: saleLines(found) } : [] }
  }
  if (kind !== 6) return {}
  // flatMap allows one order to give several entries, and msn is compared with the order_id of
  // each.
  const order = ordersOf(shop, customer)
    .flatMap(withPackages)
    .find(({ order_id }) => order_id === msn)
  return { orderInfo: order ? { order_id: msn, cartInfo: order.cartInfo } : [] }
}

/**
 * Looks up the attachment and the shopper's avatar on each call, so an old message shows them as
 * they are now. uid names the writer: the agent if there is one, otherwise the customer.
 */
export function messageRecord(shop: Shop, message: Message): ChatMessage {
  const { id, customer, agent, kind, msn, time } = message
  return {
    id,
    msn,
    msn_type: kind,
    uid: agent?.uid ?? customer,
    avatar: agent ? shop.url(agent.avatar) : userById(shop, customer).avatar,
    add_time: time,
    _add_time: dateText(time),
    ...attachment(shop, message),
  }
}

/** Sends a frame to one shopper's sockets, or to everybody's. */
function pushFrame(shop: Shop, type: string, data: object, customer?: number): void {
  for (const [socket, uid] of serviceDesk(shop).connections) {
    if (!customer || uid === customer) socket.send(JSON.stringify({ type, data }))
  }
}

export function postMessage(shop: Shop, draft: Omit<Message, 'id' | 'time'>): void {
  const { messages } = serviceDesk(shop)
  // Messages are only ever appended, so length + 1 is unused and ids rise with age: after the 18
  // seeds comes 19. The history's paging by id relies on that.
  const message = { ...draft, id: messages.length + 1, time: now() }
  messages.push(message)
  // The shopper's own message is sent back too, as 'chat', so that other sockets of the same user
  // show it.
  pushFrame(shop, draft.agent ? 'reply' : 'chat', messageRecord(shop, message), draft.customer)
}

/**
 * Stores the agent on duty with the message, so earlier messages keep their writer after a
 * transfer.
 */
export const agentSays = (shop: Shop, customer: number, msn: string, kind = 1): void =>
  postMessage(shop, { customer, msn, kind, agent: serviceDesk(shop).agent })

export function setAgentOnline(shop: Shop, online: boolean): void {
  serviceDesk(shop).online = online
  pushFrame(shop, 'online', { online: Number(online) })
}

/**
 * From here on the socket accepts messages only for the new agent's uid, so clients have to learn
 * it from this frame.
 */
export function transferTo(shop: Shop, agent: Agent): void {
  serviceDesk(shop).agent = agent
  pushFrame(shop, 'to_transfer', { toUid: agent.uid, avatar: shop.url(agent.avatar) })
}
