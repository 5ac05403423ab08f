import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import type { PopupSubject } from './popup'
import PriceChange from './PriceChange.vue'

const record = (fields: Partial<PopupSubject>): PopupSubject => ({
  ...{ id: 1, order_id: 'SH1', total_num: 1, pay_price: '20.00', status: 1, refund_type: 0 },
  ...fields,
})

function review(orderInfo: PopupSubject) {
  const sheet = mount(PriceChange, {
    props: { change: true, status: '2', isRefund: 1, orderInfo },
    global: { stubs: { BottomSheet: { template: '<div><slot /><slot name="footer" /></div>' } } },
  })
  async function tap(...names: string[]) {
    for (const name of names)
      await sheet
        .findAll('button')
        .find((button) => button.text() === name)
        ?.trigger('click')
  }
  return { sheet, tap, saved: () => sheet.emitted('savePrice')?.at(-1)?.[0] }
}

it('keeps the stock-in choice, but sends none for a record that does not show it', async () => {
  const { sheet, tap, saved } = review(record({}))
  await tap('入残次品库', '确定')
  expect(saved()).toMatchObject({ type: 1, refund_price: '20.00', stock_in_type: 2 })

  await sheet.setProps({ orderInfo: record({ status: '0', pay_price: '8.00' }) })
  await tap('确定')
  expect(saved()).toMatchObject({ refund_price: '8.00', stock_in_type: 0 })

  await sheet.setProps({ orderInfo: record({}) })
  await tap('确定')
  expect(saved()).toMatchObject({ stock_in_type: 2 })
})

it('opens agreeing each time, and cannot refuse a return that was agreed', async () => {
  const { sheet, tap, saved } = review(record({}))
  await tap('拒绝退款')
  await sheet.get('textarea').setValue('已拆封')
  await tap('确定')
  expect(saved()).toMatchObject({ type: 2, refuse_reason: '已拆封' })

  await sheet.setProps({ change: false })
  await sheet.setProps({ change: true, orderInfo: record({ refund_type: '5' }) })
  await tap('拒绝退款', '确定')
  expect(saved()).toMatchObject({ type: 1 })
})
