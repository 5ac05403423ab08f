import type { PermissionKey } from '@/api/staff/workbench'

export interface OrderButton<Action extends string> {
  action: Action
  label: string
  auth?: PermissionKey
  primary?: boolean
  /** Only its look: whether a tap acts is up to the action. */
  greyed?: boolean
}

/** A button with the condition under which it shows. */
type ButtonRule<Action extends string> = [shown: boolean, button: OrderButton<Action>]

export const shownButtons = <Action extends string>(rules: ButtonRule<Action>[]): OrderButton<Action>[] =>
  rules.filter(([shown]) => shown).map(([, button]) => button)

const button = <Action extends string>(
  action: Action,
  label: string,
  code?: string,
  primary = false,
): OrderButton<Action> => ({
  action,
  label,
  auth: code && `mall-admin-order-${code}`,
  primary,
})

/** The buttons of an order. The list and the details each have their own conditions for them. */
export const ORDER_BUTTONS = {
  remark: button('remark', '订单备注', 'remark'),
  changePrice: button('changePrice', '一键改价', 'change_price'),
  cancel: button('cancel', '取消订单'),
  refund: button('refund', '立即退款', 'refund'),
  agreeReturn: button('agreeReturn', '同意退货'),
  offlinePay: button('offlinePay', '确认付款', 'offline', true),
  remind: button('remind', '提醒发货'),
  ship: button('ship', '发送货', 'delivery', true),
  reissue: button('reissue', '重新发单', 'delivery'),
  dispatch: button('dispatch', '派单', 'delivery', true),
  reassign: button('reassign', '改派', 'delivery'),
  confirmDelivery: button('confirmDelivery', '确认送达', 'delivery', true),
  trace: button('trace', '查看物流', undefined, true),
  writeOff: button('writeOff', '订单核销', 'writeoff', true),
}
