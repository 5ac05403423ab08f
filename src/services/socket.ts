import { requestHeaders } from '@/api/client/request'
import type { Id } from '@/api/client/types'
import { withQuery } from '@/platform/query'
import { connectSocket, type SocketConnection } from '@/platform/webSocket'
import { $config } from '@/utils/config'
import { globalBus } from '@/utils/event_hub'
import { isPlainObject, type Numeric } from '@/utils/values'
import { globalData } from './globalData'

interface SocketFrame {
  type: string
  data?: object
  form_type?: number
}

/** The frames that the server may send, as events of `globalBus`. The chat page knows a message's fields. */
export interface SocketEvents {
  success: []
  reply: [message: object]
  chat: [message: object]
  to_transfer: [agent: { toUid: Id; avatar: string }]
  err_tip: [tip: { msg?: string }]
  online: [state: { online?: Numeric }]
  socket_error: []
}

declare module '@/utils/event_hub' {
  interface GlobalEvents extends SocketEvents {}
}

// The bus also carries consent and the theme, which no frame may raise.
const FRAME_TYPES = ['success', 'reply', 'chat', 'to_transfer', 'err_tip', 'online', 'socket_error']
const PING_INTERVAL = 10_000

function announce(text: string) {
  try {
    const { type, data } = JSON.parse(text)
    if (FRAME_TYPES.includes(type)) globalBus.$emit(type as 'chat', isPlainObject(data) ? data : {})
  } catch {
    console.warn('[socket] Ignored an unreadable frame')
  }
}

/** The one connection of the customer-service chat. */
class ChatSocket {
  private connection?: SocketConnection
  private ping?: ReturnType<typeof setInterval>

  /** Connects, in place of any earlier connection. */
  startConnect(): void {
    this.close()
    // A browser's socket cannot send headers, so the token travels in the address.
    const token = requestHeaders()[$config.TOKENNAME]?.replace('Bearer ', '')
    try {
      this.connection = connectSocket(withQuery($config.SOCKET_URL, { token }), {
        onOpen: () => (this.ping = setInterval(() => this.send({ type: 'ping', data: {} }), PING_INTERVAL)),
        onMessage: announce,
        onLost: () => this.fail(),
      })
    } catch {
      this.fail()
    }
  }

  /** There is no connection, nor one on its way. */
  get isDown(): boolean {
    return !this.connection
  }

  /** Tells whether the frame went out. */
  send(frame: SocketFrame): boolean {
    return this.connection?.send(JSON.stringify(frame)) ?? false
  }

  clearPing(): void {
    clearInterval(this.ping)
  }

  /** Ends the connection and its pings, without "socket_error". */
  close(): void {
    this.clearPing()
    this.connection?.close()
    this.connection = undefined
    globalData.isWsOpen = false
  }

  private fail() {
    this.close()
    globalBus.$emit('socket_error')
  }
}

export const $socket = new ChatSocket()
