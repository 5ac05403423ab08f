import { computed, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { PayResult } from '@/api/trade/payment'
import {
  createOfflineOrder,
  getOfflinePaySettings,
  type OfflinePaySettings,
  type OfflinePayType,
} from '@/api/wallet/offlinePay'
import { onLateWriteTo } from '@/composables/lateWrites'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { HOME, pageUrl, switchTab, usePage } from '@/platform/navigation'
import { leaveFor } from '@/platform/outside'
import { passes } from '@/services/checks'
import { replaceWith, Tips, toastFailure, useTipAndLeave } from '@/services/tips'
import { $wechat } from '@/services/wechat'
import { errorText, isUnanswered } from '@/utils/errorText'
import { isPlainObject, toNumber } from '@/utils/values'
import { useMemberPrice } from './useMemberPrice'

const RESULT = '/pages/member/offline_result/index'
const FAILED = '支付失败'

/** In the order of preference. */
const openMethods = (settings?: OfflinePaySettings): OfflinePayType[] => [
  ...(toNumber(settings?.pay_weixin_open) === 1 ? (['weixin'] as const) : []),
  ...(toNumber(settings?.yue_pay_status) === 1 ? (['yue'] as const) : []),
]

async function tellClosed() {
  const content = '线下支付已关闭，请点击确认按钮返回主页'
  if (await showModal({ title: '支付提醒', content, showCancel: false })) switchTab(HOME)
}

export function useOfflinePay() {
  const page = usePage()
  const tipAndLeave = useTipAndLeave()
  const amount = useMemberPrice()
  const payType = ref<OfflinePayType | undefined>('weixin')

  const settings = useResource(() => getOfflinePaySettings().then(recordOf), {
    reloadOnShow: true,
    onLoaded(loaded) {
      const open = openMethods(loaded)
      payType.value = open.find((method) => method === payType.value) ?? open[0]
      if (!toNumber(loaded.offline_pay_status) && page.isOnTop) void tellClosed()
    },
  })
  const methods = computed(() => openMethods(settings.data))

  // The same payment, sent from a form that has been left since, may have gone through.
  onLateWriteTo(
    () => [page.url],
    () => (amount.text = ''),
  )

  function finish(title: string, site_name?: string) {
    amount.text = ''
    return tipAndLeave({ title, icon: 'success' }, replaceWith(pageUrl(RESULT, { site_name })))
  }

  /** No page asks the server how it ended, so what may be paid must be typed anew. */
  function leaveOpen(text: string) {
    amount.text = ''
    return Tips(text)
  }

  async function payInWeChat(jsConfig: unknown) {
    try {
      await $wechat.pay(jsConfig)
    } catch (failure) {
      const ending = isPlainObject(failure) ? failure.errMsg : undefined
      if (ending === 'chooseWXPay:cancel') return Tips('取消支付')
      return ending === 'chooseWXPay:unknown'
        ? leaveOpen('支付结果待确认，请先查看微信账单')
        : Tips(errorText(failure, FAILED))
    }
    return finish('支付成功')
  }

  function payInBrowser(jsConfig: unknown, msg: string) {
    return isPlainObject(jsConfig) && leaveFor(String(jsConfig.mweb_url)) ? leaveOpen(msg) : Tips(FAILED)
  }

  function follow(reply: PayResult | null, msg: string) {
    const jsConfig = reply?.result?.jsConfig
    // Neither WeChat nor its web page opens for a user who has left meanwhile.
    if (!page.isOnTop && /^WECHAT/.test(String(reply?.status))) return Tips(FAILED)
    switch (reply?.status) {
      case 'SUCCESS':
        return finish(msg, settings.data?.site_name)
      case 'WECHAT_PAY':
        return payInWeChat(jsConfig)
      case 'WECHAT_H5_PAY':
        return payInBrowser(jsConfig, msg)
      case 'ORDER_EXIST':
      case 'EXTEND_ORDER':
        // It may be paid already.
        return leaveOpen(msg || '支付结果待确认')
      case 'ALIPAY_PAY':
        // The form does not offer Alipay.
        return undefined
      default:
        return Tips((reply?.status && msg) || FAILED)
    }
  }

  const pay = useWrite(
    async () => {
      const { text, money } = amount
      const pay_type = payType.value
      const isComplete = passes(
        [text, '请输入支付金额'],
        [money !== undefined, '请输入正确的支付金额'],
        [pay_type, '请选择支付方式'],
      )
      if (!isComplete || money === undefined || !pay_type) return
      // A tap that waits for the member price does not agree to the full one.
      const isSettled = await amount.settled()
      const goesOn = passes(
        [page.isOnTop, '付款未提交，请重新确认'],
        [isSettled, '会员价查询失败，再次确认将按原价支付'],
      )
      if (!goesOn) return
      const { data, msg } = await createOfflineOrder({ pay_type, money, price: amount.payPrice || money })
      await follow(data, msg)
    },
    {
      loading: '正在确认…',
      needs: settings,
      // WeChat has not been asked yet at this point; the balance may have been charged.
      onError: (rejection) =>
        isUnanswered(rejection) && payType.value === 'yue'
          ? leaveOpen('支付结果待确认，请先核对余额')
          : toastFailure(rejection),
    },
  )

  return { settings, methods, payType, amount, pay }
}
