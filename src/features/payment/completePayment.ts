import type { ApiResponse } from '@/api/client/types'
import type { PayResult, PayStatus } from '@/api/trade/payment'
import { isUndecided, requestPayment, type PayProvider } from '@/platform/providers'

interface PayOutcome {
  /**
   * "undecided": it may be paid, though the provider has not said so.
   * "open": nothing was settled, and the user may try again where they are.
   */
  state: 'succeeded' | 'failed' | 'undecided' | 'open'
  /** What to tell the user. */
  text: string
}

type Bridge = (provider: PayProvider, orderInfo: unknown) => Promise<unknown>

const REFUSALS: PayStatus[] = ['ORDER_EXIST', 'EXTEND_ORDER', 'PAY_ERROR', 'PAY_DEFICIENCY']
const PROVIDERS: Partial<Record<PayStatus, PayProvider>> = { WECHAT_PAY: 'wxpay', ALIPAY_PAY: 'alipay' }

/**
 * Carries the reply of a pay call to its end, through the provider where it names one. Never rejects.
 * The outcome only moves the user on: whether a thing is paid is the server's to say.
 */
export async function completePayment(
  { data, msg }: Pick<ApiResponse<PayResult | null>, 'data' | 'msg'>,
  bridge: Bridge = requestPayment,
): Promise<PayOutcome> {
  const status = data?.status
  const provider = status && PROVIDERS[status]
  if (provider) {
    return bridge(provider, data.result?.jsConfig).then(
      () => ({ state: 'succeeded', text: '支付成功' }),
      (failure) =>
        isUndecided(failure)
          ? { state: 'undecided', text: '正在确认支付结果' }
          : { state: 'failed', text: '支付失败' },
    )
  }
  if (status === 'SUCCESS') return { state: 'succeeded', text: msg }
  if (status && REFUSALS.includes(status)) return { state: 'failed', text: msg }
  // A web payment returns to a web address, and the app has none.
  if (status === 'WECHAT_H5_PAY') return { state: 'open', text: '暂不支持该支付方式，请选择其他方式' }
  return { state: 'open', text: msg || '支付失败' }
}
