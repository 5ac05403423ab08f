import { computed } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { exchangeRedPacket } from '@/api/marketing/pointsMall'
import { getRedPacketOptions } from '@/api/wallet/wallet'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { onPageShow, replacePage, usePage } from '@/platform/navigation'
import { ensureLogin } from '@/services/login'
import { hintIfUnanswered, Tips, toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { isUnanswered } from '@/utils/errorText'
import { phrase } from '@/utils/texts'
import { toNumber } from '@/utils/values'
import { lockReason } from './packetRules'

const SUCCESS_SHOWN_MS = 600
const hintAtRecords = hintIfUnanswered('可能已经兑换，请先查看兑换记录')

export function usePacketExchange() {
  const app = useAppStore()
  const page = usePage()
  const timers = useTimers()
  const query = usePageQuery()
  const packetId = query.number('packet_id', query.number('id'))

  const options = useResource(() => getRedPacketOptions().then(recordOf), {
    silent: true,
    immediate: packetId !== 0,
    reloadOnShow: packetId !== 0,
  })
  if (!packetId) onPageShow(() => Tips('参数错误'))

  const info = computed(() => recordsOf(options.data?.list).find(({ id }) => toNumber(id) === packetId))
  const myIntegral = computed(() => Math.trunc(toNumber(options.data?.integral)))
  const locked = computed(() => (info.value && app.isLogin ? lockReason(info.value, myIntegral.value) : ''))

  const exchange = useWrite(
    async () => {
      if (!ensureLogin() || !info.value) return
      if (locked.value) return Tips(locked.value)
      const content = phrase`将使用 ${info.value.integral} 积分兑换「${info.value.name}」，兑换后生成核销码，到门店核销领取。`
      if (!(await showModal({ title: '确认兑换', content })) || !page.isOnTop) return

      const id = recordOrNull((await exchangeRedPacket(packetId)).data)?.id
      void Tips({ title: '兑换成功', icon: 'success' })
      await timers.wait(SUCCESS_SHOWN_MS)
      if (!page.isOnTop) return
      if (toNumber(id)) replacePage('/pages/mine/red_packet/detail', { id })
      else replacePage('/pages/mine/red_packet/index')
    },
    {
      needs: options,
      loading: '兑换中',
      record: `packet-exchange/${packetId}`,
      onError: (rejection) =>
        isUnanswered(rejection) ? hintAtRecords(rejection) : toastFailure(rejection, '兑换失败'),
    },
  )

  return { options, info, myIntegral, locked, exchange }
}
