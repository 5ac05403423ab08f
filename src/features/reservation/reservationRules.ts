import type { CartItem } from '@/api/trade/cart'
import type { ReservationOrder } from '@/api/trade/reservation'
import type { TabStatus } from '@/features/order/lists/useSearchedList'
import { SERVED } from '@/features/order/orderKinds'
import { toNumber } from '@/utils/values'

export const RESERVATION_LIST = '/pages/trade/reservation_list/index'

export const WAITING = 0
export const IN_SERVICE = 1
export const DONE = 2
const CANCELLED = -1

const STATUSES = [
  { label: '待服务', value: WAITING },
  { label: '进行中', value: IN_SERVICE },
  { label: '已完成', value: DONE },
  { label: '已取消', value: CANCELLED },
]

export const STATUS_TABS: { label: string; value: TabStatus }[] = [{ label: '全部', value: '' }, ...STATUSES]

type State = Pick<ReservationOrder, 'status' | 'is_cancel_reservation'>

const statusOf = ({ status }: State) => toNumber(status, NaN)

export const statusText = (reservation: State) =>
  STATUSES.find(({ value }) => value === statusOf(reservation))?.label ?? ''

/** Its service is still to come or under way, so its write-off code counts. */
export const isOpen = (reservation: State) => [WAITING, IN_SERVICE].includes(statusOf(reservation))

export function footerAction(reservation: State): 'cancel' | 'delete' | undefined {
  const status = statusOf(reservation)
  if (status !== WAITING && status !== CANCELLED) return
  if (toNumber(reservation.is_cancel_reservation) === 1) return 'cancel'
  if (status === CANCELLED) return 'delete'
}

export const isHomeVisit = ({ reservation_type }: ReservationOrder) =>
  toNumber(reservation_type) === SERVED.atHome

export const quantityText = ({ cart_num, productInfo }: CartItem) =>
  `共${toNumber(cart_num)}${productInfo?.unit_name || '件'}`
