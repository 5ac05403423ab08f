/*
 * Lets staff ship orders, whole or in part, and serves what the shipping form needs: carriers,
 * label templates, couriers and the pieces left. Both shipping routes end in `ship`, which finds
 * the order, turns the form into a `Shipment` and hands it to `shipPieces`. `askedOrder` does the
 * permission check and lookup for shipping as well as for the reads that prefill the form.
 */
import type { StaffCalls } from '@/api/staff'
import type { LineQuantity } from '@/api/staff/orders'
import type * as api from '@/api/staff/shipping'
import { storeById } from '../../catalogue/stores/state'
import { refuse, type Call } from '../../core/call'
import { get, post, put } from '../../core/routes'
import { qrPicture } from '../../pictures/inline'
import type { Order, Shipment } from '../../trade/orders/order'
import { EITHER_SIDE, onBothSides, staffOf } from '../guard'
import { byCourier, couriersOf } from './couriers'
import { linesToShip, piecesToShip, shipPieces } from './shipping'
import { orderForStaff, refuseUnderErp } from './state'

/**
 * A carrier with an empty `templates` list cannot print labels. The carrier list leaves it out
 * when `status` is set.
 */
const COMPANIES = [
  { name: '青禾速运', code: 'qinghe', templates: ['一联面单 76×130', '二联面单 100×180'] },
  { name: '远山快递', code: 'yuanshan', templates: [] },
  { name: '鲜达冷链', code: 'xianda', templates: ['冷链面单 100×150'] },
]
const PLATFORMS: Record<number, string> = { 1: '达达', 2: 'UU跑腿' }

/**
 * Ids are built from code and position, such as `qinghe-1` and `qinghe-2`, and `byExpress` checks
 * against the same ids, so reordering the templates changes what an id refers to. An unknown
 * carrier gives an empty list.
 */
const templatesOf = (com: string): api.ExpressTemplate[] =>
  (COMPANIES.find(({ code }) => code === com)?.templates ?? []).map((title, i) => ({
    title,
    temp_id: `${com}-${i + 1}`,
    pic: qrPicture(title),
  }))

function byExpress(call: Call, order: Order): Shipment {
  const { name, code } =
    COMPANIES.find((each) => each.code === call.text('delivery_code')) ?? refuse('请选择快递公司')
  const printed = call.number('express_record_type') === 2
  // A carrier without templates is refused here for any template id, since `some` on an empty list
  // is false.
  if (printed && !templatesOf(code).some(({ temp_id }) => temp_id === call.text('express_temp_id')))
    refuse('电子面单与快递公司不符')
  // A printed label gets its number from the order id, for example EW7310060007 for order 7, and
  // ignores a typed one. Otherwise the typed number is required.
  const number = printed ? `EW${7310060000 + order.id}` : call.text('delivery_id') || refuse('请填写快递单号')
  return { delivery_type: 'express', delivery_name: name, delivery_id: number }
}

/**
 * Type 1 is a carrier, 3 needs no transport, and any other type is a delivery. A delivery goes to
 * a courier of the store when `delivery_type` is 1, else to one of `PLATFORMS`.
 */
function shipmentOf(call: Call, order: Order): Shipment {
  if (call.number('type') === 1) return byExpress(call, order)
  if (call.number('type') === 3)
    return { delivery_type: 'fictitious', fictitious_content: call.text('fictitious_content') }
  if (call.number('delivery_type') === 1) return byCourier(call.shop, order, call.number('sh_delivery_uid'))
  const platform = PLATFORMS[call.number('station_type')] ?? refuse('请选择配送平台')
  return { delivery_type: 'send', delivery_name: `${platform}骑手`, delivery_id: '13900000030' }
}

const askedOrder = (call: Call) =>
  orderForStaff(call.shop, staffOf(call, EITHER_SIDE, 'mall-admin-order-delivery'), call.text('id'))

/**
 * Leaving out `chosen` ships all that is left. An empty list is a choice of nothing, which
 * `shipPieces` refuses, so the split route passes `[]` when no pieces were sent.
 */
function ship(call: Call, chosen?: LineQuantity[]): void {
  const order = askedOrder(call)
  // Only this combination may go ahead while the ERP manages the orders.
  const isDispatch = order.store_delivery_type === 2 && call.number('type') === 2
  if (!isDispatch) refuseUnderErp(call.shop)
  shipPieces(call.shop, order, shipmentOf(call, order), chosen)
  call.msg = isDispatch ? '派单成功' : '发货成功'
}

export const shippingRoutes = [
  get<typeof api.getExpressCompanies>('logistics', (call) =>
    COMPANIES.filter(({ templates }) => !call.number('status') || templates.length).map(({ name, code }) => ({
      name,
      code,
    })),
  ),

  get<typeof api.getAdminDeliveryOrder>('admin/order/delivery/gain/:id', (call) => {
    const { id, real_name = '', user_phone = '', user_address = '' } = askedOrder(call)
    return { id, real_name, user_phone, user_address, config_export_open: 1 }
  }),

  post<typeof api.saveAdminDelivery>('admin/order/delivery/keep/:id', (call) => ship(call)),

  ...onBothSides((side) => [
    get<StaffCalls['getExpressTemplates']>(`${side}/order/export_temp`, (call) => {
      staffOf(call, EITHER_SIDE)
      return { data: templatesOf(call.text('com')) }
    }),

    get<StaffCalls['getDeliveryInfo']>(`${side}/order/delivery_info`, (call) => {
      // Staff with `store_id` 0 send from store 1.
      const { name, address, detailed_address } = storeById(
        call.shop,
        staffOf(call, EITHER_SIDE).store_id || 1,
      )
      return {
        ...{ to_name: name, to_tel: '13900000020', to_add: `${address}${detailed_address}`, weight: 1.5 },
        ...{
          self_delivery_status: 1,
          dada_delivery_status: 1,
          uu_delivery_status: 1,
          city_delivery_status: 1,
        },
      }
    }),

    get<StaffCalls['getDeliveryStaff']>(`${side}/order/delivery`, (call) =>
      couriersOf(call.shop, staffOf(call, EITHER_SIDE).store_id),
    ),

    get<StaffCalls['getSplitCartInfo']>(`${side}/order/split_cart_info/:id`, (call) => {
      const order = askedOrder(call)
      // The line's id doubles as `cart_id`, the key under which `shipPieces` looks up the chosen
      // counts. `surplus_num` is the same limit it enforces.
      return linesToShip(order).map((line) => ({
        ...{ id: line.id, cart_id: line.id, cart_info: line },
        surplus_num: piecesToShip(order, line),
      }))
    }),

    put<StaffCalls['splitDelivery']>(`${side}/order/split_delivery/:id`, (call) =>
      ship(call, call.input<{ cart_ids?: LineQuantity[] }>().cart_ids ?? []),
    ),
  ]),
]
