import { exchangeReportPoints } from '@/api/report'
import type { Prerequisite } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { Tips, toastFailure } from '@/services/tips'
import { toNumber, type Numeric } from '@/utils/values'

interface ExchangeOptions {
  /** The load that tells the points; it runs again after an exchange. */
  source: Prerequisite
  /** Of the question. */
  title: string
  /** Where the server words the success. */
  messageOf: (reply: Awaited<ReturnType<typeof exchangeReportPoints>>) => string | undefined
}

/** Asks, and then turns all report points into platform points. The action takes the points shown. */
export const usePointsExchange = ({ source, title, messageOf }: ExchangeOptions) =>
  useWrite(
    async (shown?: Numeric) => {
      const points = toNumber(shown)
      if (points <= 0) return void Tips('暂无可兑换的报单积分')
      if (!(await showModal({ title, content: `将累计的 ${points} 报单积分兑换为平台积分？` }))) return
      void Tips(messageOf(await exchangeReportPoints()) || '兑换成功')
      source.reload()
    },
    {
      record: 'report-points',
      loading: '兑换中',
      needs: source,
      onError: (rejection) => toastFailure(rejection, '兑换失败'),
    },
  )
