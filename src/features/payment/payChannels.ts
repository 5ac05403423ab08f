import type { PayChannel } from '@/api/trade/payment'

interface ChannelTexts {
  /** In a list of what was paid. */
  short: string
  /** On the cashier, where the balance has a `title` of its own. */
  name: string
  title: string
  icon: string
}

/** The ways to pay. A new one gets its texts here, which every screen that names it reads. */
export const PAY_CHANNELS: Record<PayChannel, ChannelTexts> = {
  weixin: { short: '微信', name: '微信支付', title: '使用微信快捷支付', icon: 'wx_pay.png' },
  alipay: { short: '支付宝', name: '支付宝支付', title: '使用线上支付宝支付', icon: 'alipay.png' },
  offline: { short: '线下', name: '线下支付', title: '选择线下付款方式', icon: 'xianxia_pay.png' },
  yue: { short: '余额', name: '余额支付', title: '', icon: 'yue_pay.png' },
}
