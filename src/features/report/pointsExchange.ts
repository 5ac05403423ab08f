import { exchangeReportPoints } from '@/api/report'
import { useAction, type Prerequisite } from '@/composables/useAction'
import { showLoading, showModal } from '@/platform/feedback'
import { Tips, toastFailure } from '@/services/tips'
import { toNumber, type Numeric } from '@/utils/values'

interface ExchangeOptions {
  /** The load that tells the points; it runs again after an exchange. */
  source: Prerequisite
  /** Of the question. */
  title: string
  /** The text of a loading indicator; without it there is none. */
  loading?: string
  /** Where the server words the success. */
  messageOf: (reply: Awaited<ReturnType<typeof exchangeReportPoints>>) => string | undefined
}

/** Asks, and then turns all report points into platform points. The action takes the points shown. */
export const usePointsExchange = ({ source, title, loading, messageOf }: ExchangeOptions) =>
  useAction(
    async (shown?: Numeric) => {
      const points = toNumber(shown)
      if (points <= 0) return void Tips('暂无可兑换的报单积分')
      if (!(await showModal({ title, content: `将累计的 ${points} 报单积分兑换为平台积分？` }))) return
      const closeLoading = loading ? showLoading(loading, { mask: true }) : undefined
      void Tips(messageOf(await exchangeReportPoints().finally(closeLoading)) || '兑换成功')
      source.reload()
    },
    { needs: source, onError: (rejection) => toastFailure(rejection, '兑换失败') },
  )
