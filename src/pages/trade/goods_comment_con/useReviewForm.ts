import { reactive, watch } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import { getReviewedLine, submitReview, type OrderLineKey } from '@/api/goods/review'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { pageStack } from '@/platform/navigation'
import { BACK, hintIfUnanswered, Tips, useTipAndLeave } from '@/services/tips'
import { useAppStore } from '@/store'
import { isOn } from '@/utils/values'
import { afterReview } from './afterReview'

export function useReviewForm(key: OrderLineKey) {
  const tipAndLeave = useTipAndLeave()
  const app = useAppStore()
  const isComplete = Boolean(key.unique && key.order_id)
  const form = reactive({
    reply_score: 3,
    product_score: 5,
    service_score: 5,
    delivery_score: 5,
    pics: [] as string[],
    comment: '',
  })
  const line = useResource(() => getReviewedLine(key).then(recordOf), { immediate: false, silent: true })

  const submit = useWrite(
    async () => {
      if (!form.comment) return Tips('请填写你对宝贝的心得！')
      const { data } = await submitReview({ ...form, ...key })
      const routes = pageStack.value.map((page) => page.route.path)
      const toLottery = isOn(recordOrNull(data)?.to_lottery)
      await tipAndLeave(
        { title: '感谢您的评价!', icon: 'success' },
        afterReview(routes, key.order_id, toLottery),
      )
    },
    {
      loading: '正在发布评论……',
      record: `review/${key.unique}`,
      onError: hintIfUnanswered('评价可能已发布，请先到订单中查看'),
    },
  )

  if (isComplete) {
    watch(
      () => app.isLogin,
      (isLogin) => isLogin && line.reload(),
      { immediate: true },
    )
  } else void tipAndLeave('缺少参数', BACK)

  return { isComplete, form, line, submit }
}
