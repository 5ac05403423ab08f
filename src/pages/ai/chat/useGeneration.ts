/*
 * Sends generation requests and keeps one result on show, from 'none' through success or failure.
 * Content and video requests both run inside attempt, which marks the start and turns a rejection
 * into a text result, and both hand their reply to succeed, which stores the session and the
 * charged wallet. For a video that reply is only the beginning: pollTask then feeds newer states
 * of the task to showTask. The result and the caller's wallet are shared by all these steps.
 */
import { computed, ref, shallowRef, type Ref } from 'vue'
import { createAiVideo, sendAiChat, type AiPrompt, type AiReply, type AiVideoTask } from '@/api/ai'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { hasEnded, isDone } from '@/features/ai/tasks'
import { loadWallet, type KnownWallet } from '@/features/ai/wallet'
import { useLatest } from '@/composables/useLatest'
import { onPageReturn, usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { formatDate } from '@/utils/dates'
import { errorText, isUnanswered } from '@/utils/errorText'
import { listOf, toNumber } from '@/utils/values'
import { VIDEO_RESOLUTION } from './forms'
import { pollTask } from './pollTask'

export interface GenerationResult {
  /** "none" while the request runs. A failure is a text. */
  type: 'none' | 'text' | 'image' | 'video'
  time?: string
  content?: string
  images?: string[]
  /** Empty until the task is done. */
  video?: string
  task?: AiVideoTask
  fail?: boolean
}

/**
 * The session number is held by useGeneration and added on sending, so callers leave it out.
 */
type Request = Omit<AiPrompt, 'session_id'>

const timeNow = () => formatDate(new Date(), 'YYYY-MM-DD HH:mm:ss')

/**
 * Sends prompts and holds the result on show, failures too, which it also rejects with. `onProduced` hears that
 * the server has a new record.
 */
export function useGeneration(wallet: Ref<KnownWallet>, onProduced: () => unknown) {
  const app = useAppStore()
  const page = usePage()
  const result = shallowRef<GenerationResult>()
  /** The count of this visit's successes. */
  const version = ref(0)
  // 0 until the first success. Each success stores the session of its reply, which the next
  // request sends along.
  let session_id = 0

  /** `unanswered` says where the result may be found when no answer has come. */
  async function attempt(failurePrefix: string, unanswered: string, work: () => Promise<void>) {
    // Set before the first await, because sending is derived from this type and has to turn true
    // at once.
    result.value = { type: 'none' }
    try {
      await work()
    } catch (rejection) {
      const reason = errorText(rejection, '请稍后重试')
      const content = failurePrefix + reason + (isUnanswered(rejection) ? unanswered : '')
      result.value = { type: 'text', content, fail: true, time: timeNow() }
      // Passed on so that the caller hears of the failure too, not just the card.
      throw rejection
    }
  }

  function succeed(reply: AiReply, produced: GenerationResult) {
    session_id = toNumber(reply.session_id)
    const charged = recordOrNull(reply.wallet)
    if (charged) {
      // A wallet load started earlier could otherwise land later and put back the balance from
      // before the charge.
      walletLoads.cancel()
      wallet.value = charged
    }
    result.value = { ...produced, time: timeNow() }
    version.value++
  }

  const createContent = (request: Request & { image_url?: string }) =>
    attempt('生成失败：', '。可能已经生成，请先到生成记录查看', async () => {
      const reply = recordOf(await sendAiChat({ ...request, session_id }))
      // A type other than 'image' is treated as text.
      const type = reply.type === 'image' ? 'image' : 'text'
      succeed(reply, { type, content: String(reply.content ?? ''), images: listOf(reply.images) })
      // Away from the page the toast reports the finish. On the page it gives the charge, if the
      // reply has a text for it.
      if (!page.isOnTop) void Tips('生成完成，可在生成记录查看')
      else if (reply.charge?.text) void Tips(reply.charge.text)
      onProduced()
    })

  function showTask(task: AiVideoTask) {
    // Spreading the current result keeps the time of submission while the task is replaced.
    result.value = { ...result.value, type: 'video', task, video: isDone(task) ? task.media_url : '' }
    if (isDone(task)) onProduced()
    if (hasEnded(task)) void reloadWallet()
  }

  const walletLoads = useLatest()
  // A failed reload is swallowed and leaves the wallet as it was.
  const reloadWallet = () =>
    walletLoads.run(loadWallet(), (loaded) => (wallet.value = loaded)).catch(() => {})
  // An upgrade or a recharge on the pages above opens the gate.
  onPageReturn(reloadWallet)

  const createVideo = (request: Request & { duration: number; first_frame?: string }) =>
    attempt('提交失败：', '。可能已经提交，请先到我的视频任务查看', async () => {
      // Captured before the request, so that a sign-out or a change of user during it also stops
      // the polling.
      const { token } = app
      const reply = recordOf(await createAiVideo({ ...request, session_id, res: VIDEO_RESOLUTION }))
      const { task_id: id, status, status_text, frozen_money } = reply
      // A first state of the task, made from the reply to the submission and shown until a poll
      // brings a newer one.
      const task = { id, status, status_text: status_text || '排队中', frozen_money, settle_money: 0 }
      succeed(reply, { type: 'video', task })
      if (!page.isOnTop) void Tips('视频任务已提交')
      // Without an id there is nothing to follow, and the card keeps the task as submitted.
      if (!id) return
      // Not awaited: the attempt ends with the submission, and the lock is not held for the
      // minutes the polling may take.
      void pollTask(id, {
        isSameUser: () => app.token === token,
        // A new attempt replaces the result with one that has no task, so the older poll ends at
        // its next answer.
        isOnShow: () => result.value?.task?.id === id,
        onTask: showTask,
      })
    })

  return {
    result,
    version,
    sending: computed(() => result.value?.type === 'none'),
    createContent,
    createVideo,
  }
}
