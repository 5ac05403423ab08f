/*
 * Checks how a viewer's tier, upgrade, member number and gifts follow from the server's reply,
 * whose numbers come as text or as numbers.
 */
import { expect, test } from 'vitest'
import type { MemberCardType, MemberViewer } from '@/api/wallet/membership'
import { cardDisplay, giftItems, membershipOf } from './memberCards'

const card = (type: string, price: string, fields?: Partial<MemberCardType>): MemberCardType => ({
  ...{ id: 1, type, title: '', price, pre_price: '0.00' },
  ...fields,
})

// Upgrades go by the price to pay: a pre_price of 99.00 equals the eatery card's 99, so there is
// none, while at 9.90 the eatery card is the dearer one.
test.each<[MemberViewer, string, held: string | false, upgrade: string | undefined]>([
  [{ is_ever_level: '0', is_money_level: '0' }, '0.00', false, undefined],
  [{ is_ever_level: '1', vip_type: 'eatery' }, '0.00', 'eatery', 'partner'],
  [{ is_money_level: 2, vip_type: 'eatery', current_vip_type: 'partner' }, '0.00', 'partner', undefined],
  [{ is_money_level: 1, vip_type: 'year', current_vip_type: '' }, '0.00', 'eatery', 'partner'],
  [{ is_money_level: 1, vip_type: 'eatery' }, '99.00', 'eatery', undefined],
  [{ is_money_level: 1, vip_type: 'partner' }, '9.90', 'partner', 'eatery'],
])(
  '%j, with the partner tier on offer at %s, holds %s and can upgrade to %s',
  (user_info, pre_price, held, upgrade) => {
    // The 'year' card is no known tier and must drop out despite its price, and the other two
    // stand against the display order.
    const member_type = [
      card('year', '9999'),
      card('partner', '1000.00', { pre_price }),
      card('eatery', '99'),
    ]
    const { isMember, myCard, upgradeCard } = membershipOf({ member_type, is_get_free: { user_info } })
    // myCard falls back to the first card even for a viewer without a tier, so isMember has to be
    // tested first.
    expect([isMember && myCard?.type, upgradeCard?.type]).toEqual([held, upgrade])
  },
)

test.each([
  [42, '000042'],
  ['1234567', '1234567'],
  ['0', ''],
])('the uid %j is the member number %j', (uid, number) => {
  expect(membershipOf({ is_get_free: { user_info: { uid } } }).memberNo).toBe(number)
})

test('a shop without tiers has a nameless offer', () => {
  // Without member_type there is no first card either, so cardDisplay gets undefined and fills in
  // its defaults.
  const { myCard, isMember } = membershipOf({ is_get_free: [] })
  expect({ isMember, ...cardDisplay(myCard) }).toMatchObject({ isMember: false, name: '会员', unit: '期' })
})

test.each<[MemberCardType, number[]]>([
  [card('eatery', '99'), [100, 100, 100]],
  [card('partner', '99', { gift_amount: 0, voucher_amount: '', integral_amount: '50' }), [1000, 1000, 50]],
  [card('eatery', '99', { gift_amount: '0.00', voucher_amount: '30.50' }), [30.5, 100]],
])('the gifts of %j are %j', (offered, amounts) => {
  // In the last case '0.00' is a truthy text, becomes 0 and is filtered out, which leaves two
  // gifts.
  expect(giftItems(offered, false).map(({ amount }) => amount)).toEqual(amounts)
})
