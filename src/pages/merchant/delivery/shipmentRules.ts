/*
 * Turns the shipping form and the picked carrier into a request body, together with the checks
 * that must hold before it is sent. draftShipment chooses a builder by the form's type, and each
 * builder copies only the fields of its own way, so text typed for another way stays in the form
 * without being sent. The other helpers decide which ways are offered, whether an order starts
 * split and which pieces remain.
 */
import type { Numeric } from '@/api/client/types'
import type { Courier } from '@/api/staff/couriers'
import type { ExpressCompany, ExpressTemplate, Shipment } from '@/api/staff/shipping'
import type { SplitRow } from '@/features/order/splitRow'
import { courierChoice } from '@/features/staff-orders/popups/useCourierDrawer'
import type { Check } from '@/services/checks'
import { isMobile } from '@/utils/validators'
import { toNumber } from '@/utils/values'

export const SHIP_TYPE = { express: 1, send: 2, fictitious: 3 }
export const EXPRESS_RECORD = { byHand: 1, waybill: 2 }
/**
 * These are texts, unlike the numeric codes around them. byPerson compares strictly, so the number
 * 1 would end up in the platform branch.
 */
export const DELIVERY_KIND = { ownStaff: '1', platform: '2' }
export const STATION = { dada: 1, uu: 2 }

/** The `product_type` of goods that have no logistics. */
const WITHOUT_LOGISTICS = 3
/** The status codes of an order of which a part has left already. */
const SHIPPED_IN_PART = [4, 8, 9]

/** What staff choose and type. */
export const blankForm = () => ({
  type: SHIP_TYPE.express,
  curExpress: EXPRESS_RECORD.byHand,
  ...{ delivery_id: '', to_name: '', to_tel: '', to_addr: '' },
  ...{ delivery_type: DELIVERY_KIND.ownStaff, station_type: STATION.dada },
  ...{ cargo_weight: '' as Numeric, remark: '', mark: '' },
  fictitious_content: '',
})

export type ShipForm = ReturnType<typeof blankForm>

/** What stands chosen in the pickers; nothing while a picker's list is empty. */
export interface Picked {
  company?: ExpressCompany
  template?: ExpressTemplate
  courier?: Courier
}

/**
 * The last way is offered for any goods, so the list is never empty.
 */
export function shipTypes(productType: number, storeId: number) {
  const hasLogistics = productType !== WITHOUT_LOGISTICS
  return [
    { label: '发货', value: SHIP_TYPE.express, shown: hasLogistics },
    { label: '送货', value: SHIP_TYPE.send, shown: hasLogistics && !storeId },
    { label: '无需物流', value: SHIP_TYPE.fictitious, shown: true },
  ].filter(({ shown }) => shown)
}

export const startsSplit = (orderStatus: number, totalNum: number): boolean =>
  totalNum > 1 && SHIPPED_IN_PART.includes(orderStatus)

/** What remains to be shipped once the ticked pieces have left. */
export const linesLeft = <Line extends SplitRow>(lines: Line[]): Line[] =>
  lines.flatMap((line) => {
    // An unticked line loses nothing; for a ticked one, numShow 3 and surplus_num 1 leave 2.
    const left = toNumber(line.numShow) - (line.checked ? toNumber(line.surplus_num) : 0)
    // Makes a copy, so the lines passed in stay as they were, and sets both counts to the
    // remainder so that the next package starts with all of it.
    return left > 0 ? [{ ...line, checked: false, numShow: left, surplus_num: left }] : []
  })

/**
 * The body is built even when a check fails and may then hold undefined fields, so it is fit to
 * send only once all checks hold.
 */
interface Draft {
  checks: Check[]
  body: Shipment
}

function byExpress(form: ShipForm, { company, template }: Picked): Draft {
  const { type, curExpress, delivery_id, to_name, to_tel, to_addr } = form
  // Stands first in both express branches, so that a missing company is reported before an empty
  // field.
  const hasCompany: Check = [company, '暂无可用的快递公司']
  const body = {
    type,
    delivery_code: company?.code,
    delivery_name: company?.name,
    express_record_type: curExpress,
  }
  // The sender's fields are left out here even when they have been filled in.
  if (curExpress === EXPRESS_RECORD.byHand)
    return { checks: [hasCompany, [delivery_id, '请填写快递单号']], body: { ...body, delivery_id } }
  return {
    checks: [
      hasCompany,
      [to_name, '请填写寄件人姓名'],
      [isMobile(to_tel), '请填写寄件人手机号码'],
      [to_addr, '请填写寄件人地址'],
      [template, '请选择电子面单'],
    ],
    body: { ...body, to_name, to_tel, to_addr, express_temp_id: template?.temp_id },
  }
}

function byPerson(form: ShipForm, { courier }: Picked): Draft {
  const { type, delivery_type, station_type, cargo_weight, remark, mark } = form
  // Spreading an undefined courier adds no fields, and the check reports the gap. Station, weight
  // and remarks go out only with a platform.
  if (delivery_type === DELIVERY_KIND.ownStaff)
    return {
      checks: [[courier, '请添加送货人']],
      body: { type, delivery_type, ...(courier && courierChoice(courier)) },
    }
  // Compared with '' and not tested for truth, so that a weight of 0 counts as entered.
  return {
    checks: [[cargo_weight !== '', '请输入包裹重量']],
    body: { type, delivery_type, station_type, cargo_weight, remark, mark },
  }
}

/** The request for the chosen way of shipping, and what must hold before it is sent. */
export function draftShipment(form: ShipForm, picked: Picked): Draft {
  if (form.type === SHIP_TYPE.express) return byExpress(form, picked)
  if (form.type === SHIP_TYPE.send) return byPerson(form, picked)
  // Needs no check: an empty text is sent as it is.
  return { checks: [], body: { type: form.type, fictitious_content: form.fictitious_content } }
}
