import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import CardBenefits from './CardBenefits.vue'
import { countGifts, lineImage, linePrice, splitGifts } from './cartLines'
import GiftDrawer from './gifts/GiftDrawer.vue'
import OrderStatusLine from './OrderStatusLine.vue'
import SplitOrder from './SplitOrder.vue'
import { keepChoice } from './splitRow'
import VerifyModal from './VerifyModal.vue'

vi.mock('@/platform/media/qrImage', () => ({ qrDataUrl: async () => '' }))
vi.mock('@/platform/nearScreen', () => ({ whenNearScreen: () => () => {} }))

it("prefers the SKU's picture and price, even a price of 0", () => {
  const product = { image: 'rice.png', price: '9.90' }
  const withSku = { productInfo: { ...product, attrInfo: { image: 'sack.png', price: 0 } } }
  expect([lineImage(withSku), linePrice(withSku)]).toEqual(['sack.png', 0])
  expect([lineImage({ productInfo: product }), linePrice({ productInfo: product })]).toEqual([
    'rice.png',
    '9.90',
  ])
})

it('keeps what was chosen of rows that load again, unless their quantity has changed', () => {
  const row = (id: number | string, numShow: number) => ({
    ...{ id, numShow, surplus_num: numShow, checked: false, cart_info: {} },
  })
  const chosen = [row(1, 3), row(2, 3)].map((each) => ({ ...each, checked: true, surplus_num: 2 }))
  expect(keepChoice([row('1', 3), row('2', 1)], chosen)).toMatchObject([
    { checked: true, surplus_num: 2 },
    { checked: false, surplus_num: 1 },
  ])
})

it('counts gift pieces and coupons singly and the points as one', () => {
  const { giveCartInfo } = splitGifts([
    { cart_type: '0', cart_num: 9 },
    { cart_type: '1', cart_num: '2' },
  ])
  expect(countGifts(giveCartInfo, { give_integral: '100', give_coupon: [{ coupon_title: '券' }] })).toBe(4)
  expect(countGifts([], { give_integral: '0' })).toBe(0)
})

it.each([
  [100, ['100积分数量x1']],
  ['0', []],
])('lists %s gift points', (give_integral, cards) => {
  const drawer = mount(GiftDrawer, { props: { visible: true, giveData: { give_integral } } })
  expect(drawer.findAll('.gift').map((card) => card.text())).toEqual(cards)
})

it('folds the benefits after the third', async () => {
  const benefits = Array.from({ length: 4 }, () => ({ cart_info: { productInfo: { store_name: '烘焙课' } } }))
  const card = mount(CardBenefits, { props: { benefits } })
  expect(card.text()).toBe('卡项权益烘焙课烘焙课烘焙课展开')
  await card.get('button').trigger('click')
  expect(card.text()).toBe('卡项权益烘焙课烘焙课烘焙课烘焙课收起')
  await card.setProps({ benefits: benefits.slice(1) })
  expect(card.find('button').exists()).toBe(false)
})

it.each([
  [-1, '待预约'],
  ['0', '待服务'],
  [1, '进行中'],
  [2, '已完成'],
  [-2, '已完成'],
])('marks reservation status %s as %s', (type, step) => {
  expect(mount(OrderStatusLine, { props: { type } }).get('[aria-current]').text()).toBe(step)
})

it('stamps a written-off code, and counts only for a times card', async () => {
  const modal = mount(VerifyModal, { props: { writeType: '3', productType: 4, writeOff: 2, writeTimes: 5 } })
  expect(modal.text()).toContain('已核销 2 / 需要核销 5')
  expect(modal.find('.stamp').exists()).toBe(true)
  await modal.setProps({ writeType: 5, productType: 0 })
  expect(modal.text()).not.toContain('需要核销')
  expect(modal.find('.stamp').exists()).toBe(false)
})

const splitRows = (...open: (number | string)[]) =>
  reactive(open.map((numShow, id) => ({ id, checked: false, numShow, surplus_num: numShow, cart_info: {} })))

it('keeps a split quantity between 1 and what is open', async () => {
  const splitGoods = splitRows('3', 1, 0)
  const picker = mount(SplitOrder, { props: { splitGoods } })
  const stepAll = async (name: string) => {
    for (const button of picker.findAll(`[aria-label=${name}]`)) await button.trigger('click')
    return splitGoods.map((row) => row.surplus_num)
  }
  expect(await stepAll('减少数量')).toEqual([2, 1, 0])
  await stepAll('增加数量')
  expect(await stepAll('增加数量')).toEqual([3, 1, 0])
})

it('ticks rows singly and all at once', async () => {
  const splitGoods = splitRows(1, 1)
  const picker = mount(SplitOrder, { props: { splitGoods } })
  const [all, ...boxes] = picker.findAll('[role=checkbox]')
  for (const box of boxes) await box.trigger('click')
  expect(picker.emitted('getList')?.pop()).toEqual([splitGoods, ['0', '1']])
  expect(all!.attributes('aria-checked')).toBe('true')
  await all!.trigger('click')
  expect(splitGoods.map((row) => row.checked)).toEqual([false, false])
})
