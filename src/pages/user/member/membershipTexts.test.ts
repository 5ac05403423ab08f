/*
 * Feeds partial users to `membershipTexts` and compares only the texts that a row names, since
 * `toMatchObject` ignores the rest. The rows cover a paid membership with an end date, one that
 * lasts forever, one that has run out, and combinations of grade, level and shop step.
 */
import { expect, test } from 'vitest'
import type { UserInfo } from '@/api/account/user'
import { membershipTexts } from './membershipTexts'

/**
 * Noon local time on 5 March 2027, as months count from 0, divided by 1000 to give seconds. Rows
 * spread this and override single fields, so an expiry time can also stand beside a status of 0.
 */
const PAID = { pay_vip_status: 1, pay_vip_expire_time: new Date(2027, 2, 5, 12).getTime() / 1000 }

test.each<[Partial<UserInfo>, Partial<ReturnType<typeof membershipTexts>>]>([
  [
    { ...PAID, pay_vip_discount: '90', vip_name: '银卡' },
    {
      payVipChip: 'VIP会员',
      levelBadge: '',
      vipCardStatus: '有效期至 2027-03-05',
      bandText: '会员 · 9.0折 · 2027-03-05',
    },
  ],
  [
    { ...PAID, pay_vip_forever: 1 },
    { payVipExpireLabel: '', vipCardStatus: '', payVipBtnText: '查看会员卡', bandText: '会员' },
  ],
  [
    { ...PAID, pay_vip_status: 0, vip_status: -1 },
    {
      payVipExpireLabel: '',
      vipCardStatus: '已到期 · 续费恢复会员价',
      payVipBtnText: '去续费',
      bandAction: '去开通',
    },
  ],
  [
    { grade_name: ' 店主 ', grade_discount: 90, pay_vip_min_discount: 90, vip_name: '银卡' },
    { gradeTagText: '店主 · 9.0折', vipCardStatus: '开通会员低至9折', levelBadge: '' },
  ],
  [{ ...PAID, pay_vip_level_name: '金卡', grade_name: '金卡 ' }, { gradeTagText: '' }],
  [
    { open_store_step: '2', vip_name: '银卡' },
    { storeBtnText: '开店审核中', levelBadge: '银卡' },
  ],
  [{ open_store_step: 4 }, { storeBtnText: '开通优选店' }],
  [{}, { storeBtnText: '去升级', payVipBtnText: '立即开通' }],
])('%j', (user, texts) => {
  expect(membershipTexts(user)).toMatchObject(texts)
})
