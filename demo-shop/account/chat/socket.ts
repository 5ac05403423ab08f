/*
 * Runs the live chat over WebSocket. A connection is tied to a user by the token in its address,
 * then serve registers it with the shop's desk and handles its frames. Chat messages go into the
 * state, whose postMessage sends them back to the user's open sockets.
 */
import type { Server } from 'node:http'
import { WebSocketServer, type WebSocket } from 'ws'
import type { Shop } from '../../core/shop'
import { agentSays, postMessage, serviceDesk } from './state'

const ORDER_ANSWER = '订单已收到，我马上为您查询。'

/** What the agent answers, by the kind of the message. */
const ANSWERS: Record<number, string> = {
  1: '收到，我来帮您看看[em-tlj-1]',
  3: '图片收到了，请稍等。',
  5: '这款正当季，现在下单明天就能送到。',
  6: ORDER_ANSWER,
  7: ORDER_ANSWER,
}

function serve(shop: Shop, socket: WebSocket, customer: number) {
  const desk = serviceDesk(shop)
  const send = (type: string, data = {}) => socket.send(JSON.stringify({ type, data }))

  function take({ type, data }: { type: string; data: Record<string, unknown> }) {
    if (type === 'ping') return send('pong')
    if (type === 'to_chat') return send('online', { online: Number(desk.online) })
    if (type !== 'chat') throw new Error(`no such frame: ${type}`)

    const kind = Number(data.type)
    // The table also decides which kinds are accepted: kind 2, or NaN from a missing type, has no
    // answer and is refused.
    const answer = ANSWERS[kind]
    if (Number(data.to_uid) !== desk.agent.uid) return send('err_tip', { msg: '客服不存在' })
    if (!answer || !data.msn) return send('err_tip', { msg: '消息格式错误' })
    postMessage(shop, { customer, kind, msn: String(data.msn) })
    // Comes after the shopper's message is stored, so the answer gets the higher id. Offline, the
    // message is kept without an answer.
    if (desk.online) agentSays(shop, customer, answer)
  }

  desk.connections.set(socket, customer)
  socket.on('close', () => desk.connections.delete(socket))
  socket.on('message', (text) => {
    try {
      // A malformed frame or an unknown type throws; it is recorded in shop.errors and the socket
      // stays open.
      take(JSON.parse(String(text)))
    } catch (error) {
      shop.errors.push(`Chat socket: ${String(error)}`)
    }
  })
  send('success')
}

/** Serves the chat at /ws, for the shop that is running when a socket opens. Returns what ends it. */
export function attachChat(server: Server, currentShop: () => Shop): () => void {
  const sockets = new WebSocketServer({ server, path: '/ws' })
  sockets.on('connection', (socket, request) => {
    socket.on('error', () => socket.terminate())
    const shop = currentShop()
    const token = new URL(request.url ?? '', shop.origin).searchParams.get('token')
    const customer = shop.tokens.get(token ?? '')
    // An unknown or missing token yields no customer, so the socket closes before it reaches the
    // desk's connections.
    if (customer) serve(shop, socket, customer)
    else socket.close(1008, 'sign on first')
  })

  return () => {
    sockets.clients.forEach((socket) => socket.terminate())
    sockets.close()
  }
}
