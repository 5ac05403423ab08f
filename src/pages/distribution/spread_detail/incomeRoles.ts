import type { IncomeRow } from '@/api/report'

/** `sentAs` are the server's names of a kind of income; `total` is its figure in the summary. */
export const ROLES = [
  { value: 'seller', label: '差价（卖家）', sentAs: ['seller', 'direct'], total: 'direct' },
  { value: 'receiver', label: '收款方差价', sentAs: ['receiver', 'diff'], total: 'diff' },
  { value: 'team', label: '报单积分', sentAs: ['team'], total: 'team' },
] as const

const roleOf = (role: string) => ROLES.find(({ sentAs }) => sentAs.some((name) => name === role))

export const normRole = (role: string): string => roleOf(role)?.value ?? role

export const roleLabel = ({ role, role_name }: Pick<IncomeRow, 'role' | 'role_name'>): string =>
  roleOf(role)?.label ?? (role_name || role)
