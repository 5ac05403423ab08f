import { expect, it } from 'vitest'
import { receiverOf } from './receiver'

const INVITATION = { store_id: 7, store_wechat: '139', wechat_qrcode: '/invited.png' }
const STORE = { has_upper: 1, receiver_store_id: '5' }

it.each([
  ['a store with a code', { ...STORE, wechat_qrcode_url: '/own.png' }, INVITATION, [undefined, '/own.png']],
  ['a store without contact', STORE, INVITATION, ['139', '/invited.png']],
  ['a store, and no invitation', STORE, { ...INVITATION, store_id: '0' }, [undefined, undefined]],
  ['the company', { has_upper: 1, receiver_store_id: '0' }, INVITATION, [undefined, undefined]],
  ['no upper', { has_upper: 0, wechat: '400' }, INVITATION, ['139', '/invited.png']],
])('finds the number and the code for %s', (_, contact, invitation, expected) => {
  const { storeWechat, wechatQrcode } = receiverOf(contact, invitation)
  expect([storeWechat, wechatQrcode]).toEqual(expected)
})
