/*
 * Pins the rules for shipping an order: what each way sends, which message stops an incomplete
 * form, which ways are offered and what a package leaves behind. Drafts start from a blank form
 * with a few fields laid over it, so a case shows only what differs from the defaults.
 */
import { expect, it } from 'vitest'
import type { SplitRow } from '@/features/order/splitRow'
import {
  blankForm,
  draftShipment,
  linesLeft,
  shipTypes,
  startsSplit,
  type Picked,
  type ShipForm,
} from './shipmentRules'

const company = { name: '青禾速运', code: 'qinghe' }
/**
 * Something is picked in each picker, so a body that takes a field from a picker of another way
 * differs from the expected one.
 */
const PICKED = {
  company,
  template: { temp_id: 't1', title: '', pic: '' },
  courier: { uid: 7, wx_name: '小川', phone: '139' },
}
const SENDER = { to_name: '禾岚', to_tel: '13900000020', to_addr: '文三路' }
const WAYBILL = { curExpress: 2, ...SENDER }
const EXPRESS = { type: 1, delivery_code: 'qinghe', delivery_name: '青禾速运' }

const draft = (fields: Partial<ShipForm>, picked: Picked) =>
  draftShipment({ ...blankForm(), ...fields }, picked)

it.each<[Partial<ShipForm>, object]>([
  [
    { ...SENDER, delivery_id: 'QH1' },
    { ...EXPRESS, express_record_type: 1, delivery_id: 'QH1' },
  ],
  [
    { ...WAYBILL, delivery_id: 'QH1' },
    { ...EXPRESS, express_record_type: 2, ...SENDER, express_temp_id: 't1' },
  ],
  [
    { type: 2 },
    { type: 2, delivery_type: '1', sh_delivery_name: '小川', sh_delivery_id: '139', sh_delivery_uid: 7 },
  ],
  [
    { type: 2, delivery_type: '2', cargo_weight: '1.50', mark: '轻放' },
    { type: 2, delivery_type: '2', station_type: 1, cargo_weight: '1.50', remark: '', mark: '轻放' },
  ],
  [
    { type: 2, delivery_type: '2', cargo_weight: 0 },
    { type: 2, delivery_type: '2', station_type: 1, cargo_weight: 0, remark: '', mark: '' },
  ],
  [
    { type: 3, delivery_id: 'QH1' },
    { type: 3, fictitious_content: '' },
  ],
])('%j sends only the fields of its way', (fields, expected) => {
  const { checks, body } = draft(fields, PICKED)
  // Comparing the unmet checks with an empty list shows their messages when a complete draft is
  // stopped.
  expect(checks.filter(([holds]) => !holds)).toEqual([])
  // Extra fields count as a difference: the 'QH1' typed in the type 3 case must not reach the
  // body.
  expect(body).toEqual(expected)
})

// Each case fills in what the earlier checks ask for, because the first unmet check supplies the
// message.
it.each<[string, Partial<ShipForm>, Picked]>([
  ['暂无可用的快递公司', { delivery_id: 'QH1' }, {}],
  ['请填写快递单号', {}, PICKED],
  ['请填写寄件人姓名', { curExpress: 2 }, PICKED],
  ['请填写寄件人手机号码', { ...WAYBILL, to_tel: '12900000020' }, PICKED],
  ['请填写寄件人地址', { ...WAYBILL, to_addr: '' }, PICKED],
  ['请选择电子面单', WAYBILL, { company }],
  ['请添加送货人', { type: 2 }, {}],
  ['请输入包裹重量', { type: 2, delivery_type: '2' }, PICKED],
])('stops at %s', (message, fields, picked) => {
  expect(draft(fields, picked).checks.find(([holds]) => !holds)?.[1]).toBe(message)
})

it('offers the ways that the goods and the store allow', () => {
  const ways = (productType: number, storeId: number) =>
    shipTypes(productType, storeId).map(({ value }) => value)
  // A store id of 1 removes way 2, and product type 3 leaves way 3 alone.
  expect([ways(0, 0), ways(0, 1), ways(3, 0)]).toEqual([[1, 2, 3], [1, 3], [3]])
})

it('offers only the pieces that a package has left behind', () => {
  const line = (id: number, checked: boolean, surplus_num: number, numShow: number) =>
    ({ id, checked, surplus_num, numShow }) as SplitRow
  expect(linesLeft([line(1, true, 2, 2), line(2, true, 1, 3), line(3, false, 1, 4)])).toEqual([
    line(2, false, 2, 2),
    line(3, false, 4, 4),
  ])
})

it('starts split only where the chooser can show', () => {
  // Status 8 with two pieces starts split; a single piece cannot be divided, and status 2 is not
  // among the partly shipped ones.
  expect([startsSplit(8, 2), startsSplit(8, 1), startsSplit(2, 2)]).toEqual([true, false, false])
})
