import { reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { getReviewDetail, getReviewReplies, sendReviewReply } from '@/api/goods/review'
import type { Likeable } from '@/features/review/togglePraise'
import { alwaysReady } from '@/composables/prerequisites'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'

const ALL_REPLIES = { page: 1, limit: 200 }

/** One review with its replies, and the reply being written. */
export function useReviewDetail(id: string) {
  const like = reactive<Likeable>({ id })
  const replyCount = ref(0)
  const draft = reactive({ text: '', isOpen: false })

  async function loadDetail() {
    const { reply, user, product, ...rest } = recordOf(await getReviewDetail(id))
    return { ...rest, reply: recordOrNull(reply), user: recordOrNull(user), product: recordOrNull(product) }
  }

  const detail = useResource(loadDetail, {
    silent: true,
    onLoaded({ reply, is_praise }) {
      Object.assign(like, { is_praise, praise: reply?.praise })
      replyCount.value = toNumber(reply?.comment_sum)
    },
  })
  const replies = useResource(async () => recordsOf((await getReviewReplies(id, ALL_REPLIES)).data))

  const send = useWrite(
    async () => {
      if (!draft.text.trim()) return Tips('说点什么呗')
      const { msg } = await sendReviewReply(id, draft.text)
      Object.assign(draft, { text: '', isOpen: false })
      replyCount.value += 1
      void replies.reload()
      void Tips(msg)
    },
    {
      needs: [replies, alwaysReady(detail.reload)],
      // The reply may be in the list behind the drawer.
      onUnclear: () => (draft.isOpen = false),
    },
  )

  return { detail, like, replies, replyCount, draft, send }
}
