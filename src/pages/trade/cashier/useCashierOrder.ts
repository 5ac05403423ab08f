import { shallowRef } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import { getCashierInfo, getPayChannels, type CashierInfo } from '@/api/trade/payment'
import { useResource } from '@/composables/useResource'
import { onPageShow } from '@/platform/navigation'
import { BACK, useTipAndLeave } from '@/services/tips'
import { useIndexDataStore } from '@/store'
import { globalBus } from '@/utils/event_hub'
import { toNumber } from '@/utils/values'
import { keepMethod, payList, readChannels, startChoice, type Channels } from './payChoice'

/** Loads the channels and then what is to be paid, on every show, and chooses the method anew. */
export function useCashierOrder(
  orderId: () => string,
  fromType: string,
  onError: (rejection: unknown) => void,
) {
  const tipAndLeave = useTipAndLeave()
  const indexData = useIndexDataStore()
  const choice = shallowRef(startChoice(fromType))
  /** The choice that was made here. Any other is the user's. */
  let ownChoice = choice.value
  let knownChannels: Channels | undefined
  /** What the choice was made from. Each show reads the channels anew. */
  let basis: unknown[] = []
  let cartLowered = false

  function takeFromCart({ cart_info }: CashierInfo) {
    const lines = recordsOf(cart_info)
    globalBus.$emit('newCartNum', lines)
    if (cartLowered) return
    cartLowered = true
    const left = lines.reduce((count, line) => count - toNumber(line.cart_num), toNumber(indexData.cartNum))
    indexData.setCartNum(String(Math.max(0, left)))
  }

  async function load() {
    const channels = (knownChannels ??= readChannels(fromType, recordsOf((await getPayChannels()).data)))
    return { channels, info: recordOf(await getCashierInfo(orderId(), fromType)) }
  }

  const cashier = useResource(load, {
    immediate: false,
    onError,
    onLoaded({ channels, info }) {
      if (fromType === 'order') takeFromCart(info)
      if (channels.noOnlineWay) void tipAndLeave('未开启线上支付，请联系管理员', BACK)
      // The page also loads anew by itself, which must not undo what the user has chosen.
      const known = [channels, info.pay_price, info.now_money, info.yue_pay_status]
      if (known.some((value, place) => value !== basis[place])) {
        const isOwn = choice.value === ownChoice
        const anew = payList(choice.value, channels, info)
        choice.value = isOwn ? (ownChoice = anew) : keepMethod(choice.value, anew)
      }
      basis = known
    },
  })

  const isNamed = Boolean(orderId() && fromType)
  onPageShow(() => {
    knownChannels = undefined
    ownChoice = choice.value
    if (isNamed) void cashier.reload()
  })

  return { cashier, choice, isNamed }
}
