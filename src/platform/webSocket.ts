import { NETWORK_TIMEOUT } from './network'

interface SocketHandlers {
  onOpen(): void
  onMessage(text: string): void
  /** Called once, when the connection fails, times out or is closed by the other side. */
  onLost(): void
}

export interface SocketConnection {
  /** False when the connection is not open. */
  send(text: string): boolean
  /** No handler is called afterwards. */
  close(): void
}

export function connectSocket(url: string, { onOpen, onMessage, onLost }: SocketHandlers): SocketConnection {
  const socket = new WebSocket(url)
  const timer = setTimeout(lose, NETWORK_TIMEOUT)

  function close() {
    clearTimeout(timer)
    socket.onopen = socket.onmessage = socket.onerror = socket.onclose = null
    socket.close()
  }

  function lose() {
    close()
    onLost()
  }

  socket.onopen = () => {
    clearTimeout(timer)
    onOpen()
  }
  socket.onmessage = ({ data }) => onMessage(String(data))
  socket.onerror = socket.onclose = lose

  return {
    close,
    send(text) {
      const isOpen = socket.readyState === WebSocket.OPEN
      if (isOpen) socket.send(text)
      return isOpen
    },
  }
}
