import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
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
])('%o', async ({ from, action, typed, change, overlimit }) => {
  const stepper = mount(QuantityStepper, { props: { modelValue: from, min: 2, max: 5 } })
  const field = stepper.get('input')
  if (action) await stepper.get(`[aria-label=${action}]`).trigger('click')
  else await field.setValue(typed)
  await field.trigger('blur')

  expect(stepper.emitted('update:modelValue')?.[0]?.[0]).toBe(change)
  expect(stepper.emitted('overlimit')?.[0]?.[0]).toBe(overlimit)
  // This host accepts nothing, so the field must show its quantity again.
  expect(field.element.value).toBe(String(from))
})
