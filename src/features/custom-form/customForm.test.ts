/*
 * Checks custom forms from the rules up to the mounted components: starting values, field
 * messages, a reservation's copies, the filled view and the picture preview. Small builders make
 * the field settings that the tables combine. Upload and preview are mocked, so a case can supply
 * the picked pictures and read the preview call.
 */
import { flushPromises, mount } from '@vue/test-utils'
import dayjs from 'dayjs'
import { expect, it, vi } from 'vitest'
import type { CustomFormField, CustomFormKind, CustomFormValue } from '@/api/trade/customForm'
import { previewImage } from '@/platform/media/preview'
import { pickAndUploadImages } from '@/services/upload'
import CustomForm from './CustomForm.vue'
import CustomFormEditor from './CustomFormEditor.vue'
import { fieldProblem, initialValue } from './formRules'
import { useCustomForm } from './useCustomForm'

vi.mock('@/platform/media/preview', () => ({ previewImage: vi.fn() }))
vi.mock('@/services/upload', () => ({ pickAndUploadImages: vi.fn() }))
// The callback handed in is not run; the caller gets an empty function back.
vi.mock('@/platform/nearScreen', () => ({ whenNearScreen: () => () => {} }))

const field = (name: CustomFormKind, rest: Partial<CustomFormField> = {}): CustomFormField => ({
  name,
  titleConfig: { value: '此项' },
  ...rest,
})
/**
 * The leading null must be dropped by the form code, and "咸,鲜" has a comma of its own, the
 * character that also joins ticked options.
 */
const options = (...shown: string[]) => ({
  wordsConfig: {
    list: [null as never, ...['甜', '咸,鲜', '辣'].map((val) => ({ val, show: shown.includes(val) }))],
  },
})
/**
 * Variant 0 with a `tabData` of zero starts at the current moment.
 */
const present = { valConfig: { tabVal: 0, tabData: '0' } }
/**
 * With `tabData` 1 the start comes from `specifyDate`, one value or a pair.
 */
const fixed = (specifyDate: string | string[]) => ({ valConfig: { tabVal: '0', tabData: 1, specifyDate } })
/**
 * Variant 1 has no default, whatever `tabData` says.
 */
const unset = { valConfig: { tabVal: 1, tabData: 0 } }
const required = { titleShow: { val: true } }

it.each<[CustomFormKind, Partial<CustomFormField>, CustomFormValue]>([
  ['texts', { defaultValConfig: { value: '少糖' } }, '少糖'],
  ['radios', options(), '甜'],
  ['radios', options('辣'), '辣'],
  ['checkboxs', options('甜', '辣'), '甜,辣'],
  ['selects', options('辣'), ''],
  ['dates', present, '2025-03-08'],
  ['dates', fixed('2025-05-01'), '2025-05-01'],
  ['times', present, '09:05'],
  ['times', unset, ''],
  ['dateranges', present, ['2025-03-08', '2025-03-08']],
  ['dateranges', fixed(['2025/5/1', '2025-05-03 12:00']), ['2025-05-01', '2025-05-03']],
  ['dateranges', fixed(['', '']), []],
  ['dateranges', unset, []],
  ['timeranges', present, '09:05 - 09:05'],
  ['timeranges', fixed(['08:00', '10:30']), '08:00 - 10:30'],
  ['uploadPicture', {}, []],
])('starts %s with %j as %j', (name, config, value) => {
  // The clock is passed in, so `present` gives the same day and time on each run.
  expect(initialValue(field(name, config), dayjs('2025-03-08 09:05'))).toEqual(value)
})

// The format check of a text runs before the blank check, so an empty required mobile number gets
// "请填写正确的此项" rather than "请填写此项". An optional blank field passes before its format is looked at.
it.each<[CustomFormKind, number, boolean, CustomFormValue, string]>([
  ['texts', 0, true, '  ', '请填写此项'],
  ['texts', 1, true, '', '请填写正确的此项'],
  ['texts', 1, false, '12800000000', '请填写正确的此项'],
  ['texts', 2, true, '33010619900307123x', ''],
  ['texts', 2, true, '330106199013071234', '请填写正确的此项'],
  ['texts', 3, false, ' ', ''],
  ['texts', 3, false, 'abc', '请填写正确的此项'],
  ['texts', 4, true, '', '请填写大于0的此项'],
  ['texts', 4, false, 'abc', '请填写大于0的此项'],
  ['texts', 4, false, '0.5', ''],
  ['radios', 0, true, '', ''],
  ['citys', 2, true, '', '请填写此项'],
  ['citys', 2, true, '浙江/杭州', ''],
  ['timeranges', 1, true, '', '请选择此项'],
  ['dateranges', 1, true, [], '请选择此项'],
  ['uploadPicture', 0, true, [], '请上传此项'],
  ['uploadPicture', 0, false, [], ''],
])('checks %s, variant %i, required %s, holding %j', (name, tabVal, val, value, message) => {
  expect(fieldProblem(field(name, { valConfig: { tabVal }, titleShow: { val }, value }))).toBe(message)
})

/**
 * Two people with a form each, as `cart_num` is 2 and `system_form_type` is 1. The timestamps 30,
 * 4 and 20 put the fields in the order b, c, a; sorted as text they would come out as c, a, b.
 */
function reservationForm(reservation_time_id: number) {
  const form = useCustomForm()
  form.rebuild({
    product_type: '6',
    system_form_type: '1',
    custom_form_title: '学员',
    reservationInfo: { cart_num: '2', reservation_time_id },
    custom_form: {
      a: field('uploadPicture', { timestamp: '30', numConfig: { val: '1' } }),
      b: field('texts', { timestamp: '4', ...required }),
      c: field('checkboxs', { timestamp: 20, ...options('辣') }),
    },
  })
  return form
}

it('neither shows nor checks the form of a reservation without a slot', () => {
  const form = reservationForm(0)
  expect([form.confirmShow.value, form.problem()]).toEqual([false, ''])
})

it("keeps each person's entries apart and checks every copy", async () => {
  const form = reservationForm(5)
  const editor = mount(CustomFormEditor, { props: { form } })
  // Waits for the dynamic imports begun by the mount before the fields are looked up.
  await vi.dynamicImportSettled()
  await flushPromises()
  expect(editor.findAll('h2').map((heading) => heading.text())).toEqual(['学员1', '学员2'])

  const first = editor.get('section')
  await first.get('input').setValue('小禾')
  // "辣" starts ticked. The clicks add "咸,鲜", then add and remove "甜", which leaves "咸,鲜,辣" in
  // option order.
  for (const index of [1, 0, 0]) await first.findAll('[role=checkbox]')[index]!.trigger('click')
  vi.mocked(pickAndUploadImages).mockResolvedValue(['/a.png'])
  await first.get('.add').trigger('click')
  await flushPromises()

  expect(form.confirm.value.map((copy) => copy.map(({ value }) => value))).toEqual([
    ['小禾', '咸,鲜,辣', ['/a.png']],
    ['', '辣', []],
  ])
  // One picture fills the limit in `numConfig`, so the add button goes.
  expect(first.find('.add').exists()).toBe(false)
  // The first copy is complete; the message comes from the empty text in the second.
  expect(form.problem()).toBe('请填写此项')
}, 30_000)

// An empty text hides the form, but an empty picture list still shows its label. A reservation
// (product type 6) shows its form only with a slot id.
it.each([
  [{ customForm: [[field('texts', { value: '' })]] }, ''],
  [{ customForm: [[field('uploadPicture', { value: [] })]] }, '此项'],
  [{ customForm: [[field('dateranges', { value: ['5-1', '5-3'] })]] }, '此项5-1/5-3'],
  [{ customForm: [[field('texts', { value: '小禾' })]], productType: 6 }, ''],
  [
    { customForm: [[field('texts', { value: '小禾' })]], productType: 6, reservationTimeId: 2 },
    '预约人1此项小禾',
  ],
])('shows the filled form %j as "%s"', (props, text) => {
  expect(mount(CustomForm, { props }).text()).toBe(text)
})

it('previews from the tapped picture', async () => {
  const value = ['a.png', 'b.png', 'c.png']
  const form = mount(CustomForm, { props: { customForm: [[field('uploadPicture', { value })]] } })
  await form.findAll('button')[2]!.trigger('click')
  expect(previewImage).toHaveBeenCalledWith(value, 2)
})
