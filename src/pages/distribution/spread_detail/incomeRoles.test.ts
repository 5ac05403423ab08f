import { expect, it } from 'vitest'
import { normRole, roleLabel } from './incomeRoles'

it.each([
  ['direct', '直推', 'seller', '差价（卖家）'],
  ['diff', '', 'receiver', '收款方差价'],
  ['team', '', 'team', '报单积分'],
  ['bonus', '月度奖励', 'bonus', '月度奖励'],
  ['bonus', '', 'bonus', 'bonus'],
])('files the role %s named %j under %s as %s', (role, role_name, key, label) => {
  expect([normRole(role), roleLabel({ role, role_name })]).toEqual([key, label])
})
