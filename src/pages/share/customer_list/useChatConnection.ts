import { useEventListener } from '@vueuse/core'
import { onScopeDispose, type Ref } from 'vue'
import type { Id } from '@/api/client/types'
import { useEvent } from '@/composables/useEvent'
import { useTimers } from '@/composables/useTimers'
import { showLoading, showModal } from '@/platform/feedback'
import { onPageReturn, replacePage, usePage } from '@/platform/navigation'
import { globalData } from '@/services/globalData'
import { $socket } from '@/services/socket'
import { Tips } from '@/services/tips'
import { globalBus } from '@/utils/event_hub'
import { toNumber } from '@/utils/values'

const CONNECTION_FAILED = '连接失败'
const LONGEST_INDICATOR_MS = 5000
const RESTORE_DELAY_MS = 3000
/** A line that has held so long is restored again. One that the server ends at once must not come back forever. */
const LASTING_LINE_MS = 10_000

/**
 * The chat's use of the socket: connecting, sending, and the frames about the line itself. A lost line is
 * connected anew by `reconnect`: once by itself, when the network comes back, and whenever the user sends
 * something. `catchUp` then brings what was missed, and `toUid` up to date.
 */
export function useChatConnection(
  toUid: Ref<Id>,
  { reconnect, catchUp }: { reconnect: () => unknown; catchUp: () => unknown },
) {
  const page = usePage()
  const timers = useTimers()
  // A product opened from a card can open a second chat above this one. Only the top one speaks.
  let hideIndicator = () => {}
  let mustEnter = false
  let askingForFeedback = false
  let mayRestore = true
  let stopTrial = () => {}
  /** The line is back, but another agent may have taken over meanwhile. */
  let catchingUp = false
  /** Ends the wait of the one message that was sent without a line. */
  let endWait: (() => void) | undefined

  function connect() {
    if (globalData.isWsOpen) return
    hideIndicator()
    hideIndicator = showLoading('客服连接中...')
    timers.after(LONGEST_INDICATOR_MS, hideIndicator)
    $socket.startConnect()
  }

  /** Binds the line to the agent. A covered chat does so on its return. */
  function enterChat() {
    mustEnter = !page.isOnTop
    if (!mustEnter) $socket.send({ type: 'to_chat', data: { id: toUid.value } })
  }
  onPageReturn(() => mustEnter && enterChat())

  /** Tells whether the message went out, if need be on a new line. It shows once the server sends it back. */
  async function send(msn: Id, type: number): Promise<boolean> {
    if (endWait) {
      Tips('上一条消息还在发送中，请稍候')
      return false
    }
    if (!globalData.isWsOpen || catchingUp) {
      const answer = new Promise<void>((resolve) => (endWait = resolve))
      if ($socket.isDown) reconnect()
      await Promise.race([answer, timers.wait(LONGEST_INDICATOR_MS)])
      endWait = undefined
    }
    const sent = $socket.send({ type: 'chat', data: { msn, type, to_uid: toUid.value }, form_type: 2 })
    if (!sent) Tips(CONNECTION_FAILED)
    return sent
  }

  const canRestore = () => page.shown.value && $socket.isDown

  const leaveForFeedback = () => page.isOnTop && replacePage('/pages/share/customer_list/feedback')

  useEvent(globalBus, 'success', async () => {
    globalData.isWsOpen = true
    hideIndicator()
    stopTrial = timers.after(LASTING_LINE_MS, () => (mayRestore = true))
    enterChat()
    catchingUp = true
    await catchUp()
    catchingUp = false
    endWait?.()
  })
  useEvent(globalBus, 'socket_error', () => {
    hideIndicator()
    if (page.isOnTop) Tips(CONNECTION_FAILED)
    endWait?.()
    stopTrial()
    timers.after(RESTORE_DELAY_MS, () => {
      if (!mayRestore || !canRestore()) return
      mayRestore = false
      reconnect()
    })
  })
  // The browser's word that the network is back.
  useEventListener('online', () => {
    mayRestore = true
    if (canRestore()) reconnect()
  })
  useEvent(globalBus, 'err_tip', ({ msg = '' }) => page.isOnTop && Tips(msg))
  useEvent(globalBus, 'online', async ({ online }) => {
    if (toNumber(online, 1) !== 0 || askingForFeedback || !page.isOnTop) return
    askingForFeedback = true
    if (await showModal({ title: '提示', content: '客服已下线，是否需要反馈？' })) leaveForFeedback()
    askingForFeedback = false
  })

  onScopeDispose(() => {
    hideIndicator()
    $socket.close()
  })

  return { connect, enterChat, send, leaveForFeedback }
}
