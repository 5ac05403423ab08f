import { reactive, ref } from 'vue'
import { getChatRecord, type ChatMessage, type ChatRecord } from '@/api/account/chat'
import { isLoginRejection } from '@/api/client/envelope'
import { recordOf, recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { useEvent } from '@/composables/useEvent'
import { useLatest } from '@/composables/useLatest'
import { useTimers } from '@/composables/useTimers'
import { onPageReturn } from '@/platform/navigation'
import { globalData } from '@/services/globalData'
import { toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { globalBus } from '@/utils/event_hub'
import { isUnanswered } from '@/utils/errorText'
import { isFilled, sameId, toNumber } from '@/utils/values'
import { inOrder, toShown, type ShownMessage } from './messages'
import { useChatConnection } from './useChatConnection'

const LIMIT = 15
const PAGING_DELAY_MS = 800

/** What the conversation asks of the list that draws it. */
interface ListScrolling {
  toMessage(id: Id): unknown
  toBottom(): unknown
}

/** The messages between the user and an agent: history in front, live ones at the end. */
export function useConversation(firstAgent: Id, scroll: ListScrolling) {
  const app = useAppStore()
  const timers = useTimers()
  const latest = useLatest()
  const toUid = ref(firstAgent)
  const connection = useChatConnection(toUid, {
    reconnect,
    catchUp: () => wasCut && catchUp().catch(toastFailure),
  })

  const messages = ref<ShownMessage[]>([])
  const title = ref('')
  const loading = ref(true)
  /** The history got no answer, so the user is offered to load it again. */
  const failed = ref(false)
  /** Older history may exist and none is being fetched. */
  let isScroll = false
  let stopPaging = () => {}
  let started = false
  /** The line was down, so messages may be missing. */
  let wasCut = false

  const isOwn = (message: ChatMessage) => sameId(message.uid, app.uid)
  /** With the line already open, a message can arrive before the history that holds it too. */
  const isNew = ({ id }: ChatMessage) =>
    !isFilled(id) || !messages.value.some((shown) => sameId(shown.id, id))

  function connect() {
    wasCut ||= started && !globalData.isWsOpen
    started = true
    connection.connect()
  }

  /** Only the history tells which agent to connect to. */
  function reconnect() {
    if (started) connect()
    else if (failed.value) void retry()
  }

  const fetchRecord = (uidTo: Id) => getChatRecord({ limit: LIMIT, uidTo, toUid: toUid.value }).then(recordOf)

  function takeAgent({ nickname, uid }: ChatRecord) {
    title.value = nickname
    toUid.value = uid ?? toUid.value
  }

  async function takeHistory(record: ChatRecord, uidTo: Id) {
    const page = recordsOf(record.serviceList)
    const anchor = page.length && (uidTo || page[page.length - 1]?.id)
    takeAgent(record)
    loading.value = false
    const missing = page.filter(isNew).map((message) => toShown(message, 'history'))
    messages.value = inOrder([...missing, ...messages.value])
    connect()
    if (anchor) await scroll.toMessage(anchor)
    isScroll = page.length >= LIMIT
  }

  async function loadHistory(uidTo: Id) {
    loading.value = true
    failed.value = false
    try {
      await latest.run(fetchRecord(uidTo), (data) => takeHistory(data, uidTo))
    } catch (rejection) {
      loading.value = false
      toastFailure(rejection)
      failed.value = isUnanswered(rejection)
      if (!failed.value && !isLoginRejection(rejection)) connection.leaveForFeedback()
    }
  }

  const retry = () => loadHistory((started && messages.value[0]?.id) || 0)

  function loadOlder() {
    const [oldest] = messages.value
    if (!isScroll || !oldest) return
    isScroll = false
    loading.value = true
    stopPaging = timers.after(PAGING_DELAY_MS, () => loadHistory(oldest.id))
  }

  /**
   * Fetches what was said while the line was down. If that is more than a page, paging starts over from it.
   * The conversation may have been handed to another agent, too.
   */
  async function catchUp() {
    const record = await fetchRecord(0)
    const formerAgent = toUid.value
    takeAgent(record)
    if (!sameId(toUid.value, formerAgent)) connection.enterChat()

    const page = recordsOf(record.serviceList)
    const [oldest] = page
    const missed = page.filter(isNew).map((message) => toShown(message, 'history'))
    wasCut = false
    if (!oldest || !missed.length) return
    if (page.length >= LIMIT && isNew(oldest)) {
      stopPaging()
      latest.cancel()
      loading.value = failed.value = false
      isScroll = true
      messages.value = messages.value.filter(({ id }) => toNumber(id) > toNumber(oldest.id))
    }
    messages.value = inOrder([...messages.value, ...missed])
    scroll.toBottom()
  }

  function receive(frame: object) {
    const message = frame as ChatMessage
    if (isNew(message)) messages.value.push(toShown(message, 'socket'))
    scroll.toBottom()
  }

  useEvent(globalBus, 'reply', receive)
  useEvent(globalBus, 'chat', receive)
  useEvent(globalBus, 'to_transfer', (agent) => {
    toUid.value = agent.toUid
    connection.enterChat()
    for (const message of messages.value) if (!isOwn(message)) message.avatar = agent.avatar
  })

  // The line may have dropped in the background, or ended with a chat that lay above this one.
  onPageReturn(reconnect)
  void loadHistory(0)

  return reactive({ messages, title, loading, failed, retry, isOwn, loadOlder, send: connection.send })
}
