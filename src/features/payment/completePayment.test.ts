/*
 * Runs completePayment on made-up replies and compares the state and text it ends with. The two
 * tables pass a mock bridge, while the last test leaves it out and stubs the global that the
 * default one reaches.
 */
import { expect, test, vi } from 'vitest'
import type { PayStatus } from '@/api/trade/payment'
import { completePayment } from './completePayment'

const jsConfig = { mweb_url: 'https://pay.example/1' }
const reply = (status: string) => ({
  msg: '回复',
  data: { status: status as PayStatus, result: { jsConfig } },
})

// 'LATER' is a status that the code does not list, so it falls through to "open" with the server's
// own message.
test.each([
  ['SUCCESS', 'succeeded', '回复'],
  ['ORDER_EXIST', 'failed', '回复'],
  ['EXTEND_ORDER', 'failed', '回复'],
  ['PAY_ERROR', 'failed', '回复'],
  ['PAY_DEFICIENCY', 'failed', '回复'],
  ['WECHAT_H5_PAY', 'open', '暂不支持该支付方式，请选择其他方式'],
  ['LATER', 'open', '回复'],
])('%s asks no provider and ends as %s', async (status, state, text) => {
  const bridge = vi.fn()
  expect(await completePayment(reply(status), bridge)).toEqual({ state, text })
  expect(bridge).not.toHaveBeenCalled()
})

test.each([
  ['WECHAT_PAY', 'wxpay'],
  ['ALIPAY_PAY', 'alipay'],
])('%s hands the order data to %s, and ends as that says', async (status, provider) => {
  // The first call resolves and the second rejects, so the two expectations below depend on their
  // order.
  const bridge = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValueOnce('cancel')
  expect(await completePayment(reply(status), bridge)).toEqual({ state: 'succeeded', text: '支付成功' })
  expect(await completePayment(reply(status), bridge)).toEqual({ state: 'failed', text: '支付失败' })
  expect(bridge).toHaveBeenCalledWith(provider, jsConfig)
})

test('a payment that the provider cannot decide on has not failed', async () => {
  const pay = async () => ({ outcome: 'unknown' })
  // Without a bridge argument the real requestPayment meets this stub, whose 'unknown' must not be
  // taken for a failure.
  vi.stubGlobal('shopProviders', { getProviders: async () => ({ providers: ['alipay'] }), pay })
  expect(await completePayment(reply('ALIPAY_PAY'))).toEqual({
    state: 'undecided',
    text: '正在确认支付结果',
  })
})
