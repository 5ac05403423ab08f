import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import QuantityStepper from './QuantityStepper.vue'

// The limits are 2 and 5.
it.each([
  { from: 3, action: '增加数量', change: 4 },
  { from: 5, action: '增加数量', overlimit: 'max' },
  { from: 2, action: '减少数量', overlimit: 'min' },
  { from: 9, action: '减少数量', change: 5 },
  { from: 9, action: '增加数量', overlimit: 'max' },
  { from: 3, typed: '99', change: 5, overlimit: 'max' },
  { from: 3, typed: '0', change: 2, overlimit: 'min' },
  { from: 3, typed: '4.5', change: 4 },
  { from: 3, typed: '' },
  { from: 3, typed: '', options: { emptied: 5 }, change: 5 },
  { from: 3, typed: '0', options: { typedMin: 0 }, change: 0 },
  { from: 2, action: '减少数量', options: { typedMin: 0 }, overlimit: 'min' },
])('%o', async ({ from, action, typed, options, change, overlimit }) => {
  const stepper = mount(QuantityStepper, { props: { modelValue: from, min: 2, max: 5, ...options } })
  const field = stepper.get('input')
  if (action) await stepper.get(`[aria-label=${action}]`).trigger('click')
  else await field.setValue(typed)
  await field.trigger('blur')

  expect(stepper.emitted('update:modelValue')?.[0]?.[0]).toBe(change)
  expect(stepper.emitted('overlimit')?.[0]?.[0]).toBe(overlimit)
  // This host accepts nothing, so the field must show its quantity again.
  expect(field.element.value).toBe(String(from))
})

function focusedStepper(options: object) {
  const quantity = ref<number | null>(null)
  const stepper = mount(() =>
    h(QuantityStepper, {
      ...options,
      modelValue: quantity.value,
      'onUpdate:modelValue': (next: number | null) => (quantity.value = next),
    }),
  )
  const field = stepper.get('input')
  async function press(keys: string) {
    for (const key of keys) await field.setValue(field.element.value + key)
  }
  const tap = (name: string) => stepper.get(`[aria-label=${name}]`).trigger('click')
  return { field, press, tap, state: () => [field.element.value, quantity.value] }
}

it.each([false, true])(
  '"1.5" is 1, and plus shows what it counts while the focus stays (eager: %s)',
  async (eager) => {
    const { press, tap, state } = focusedStepper({ eager })
    await press('1.5')
    await tap('增加数量')
    expect(state()).toEqual(['2', 2])
  },
)

it('a number that is too small gives way once the typing pauses', async () => {
  vi.useFakeTimers()
  const { field, press, tap, state } = focusedStepper({ min: 2, eager: true })
  await tap('增加数量')
  await field.setValue('1')
  vi.advanceTimersByTime(900)
  await press('2')
  expect(state()).toEqual(['12', 12])

  await field.setValue('1')
  expect(state()).toEqual(['1', 12])
  vi.advanceTimersByTime(1000)
  await nextTick()
  expect(state()).toEqual(['12', 12])
  vi.useRealTimers()
})

it('an empty value is not 0', async () => {
  const { field, tap, state } = focusedStepper({ min: 0, emptied: null, eager: true })
  await tap('减少数量')
  expect(state()).toEqual(['', null])
  await tap('增加数量')
  await tap('减少数量')
  expect(state()).toEqual(['0', 0])
  await field.setValue('')
  expect(state()).toEqual(['', null])
})
