import { expect, test } from 'vitest'
import { fixedOutcome, menuOutcome } from './linkRules'

const APPLY = '/pages/distribution/distributor/apply'
const LEVELS = '/pages/merchant/user_vip/index'

test.each([
  ['https://a.cn@APPID=1', '', {}, { toast: 'h5与app端不支持跳转外部小程序' }],
  [
    'https://a.cn/?b=1',
    '核销',
    {},
    { open: '/pages/member/web_view/index?url=https%3A%2F%2Fa.cn%2F%3Fb%3D1' },
  ],
  ['/pages/store_spread/index', '订单核销', {}, { open: '/pages/merchant/redpacket_writeoff/index' }],
  [APPLY, '', { promoter_status: '-1' }, { open: APPLY }],
  [APPLY, '', { promoter_status: 0 }, { open: '/pages/merchant/agent/state' }],
  ['/pages/train/index', '', {}, { relaunch: '/pages/train/index' }],
])('the designed link %s named "%s"', (url, name, user, outcome) => {
  expect(menuOutcome(url, name, user)).toEqual(outcome)
})

test.each([
  ['/pages/member/vip_grade_active/index', 1, { toast: '等级达标后需申请审核，无需激活' }],
  [LEVELS, 0, { toast: '会员卡功能暂未开启' }],
  [LEVELS, 1, { open: LEVELS }],
])('the fixed target %s with membership switch %i', (url, member_func_status, outcome) => {
  expect(fixedOutcome(url, { member_func_status })).toEqual(outcome)
})
