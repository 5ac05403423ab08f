import type { PermissionKey } from '@/api/staff/workbench'
import { useAppStore } from '@/store'

const splitCodes = (codes: string) => codes.split(/[,\s]+/).filter(Boolean)

/**
 * Whether the staff member holds the code, or one of several joined by ",".
 * A template or a computed value that asks follows the list as the workbenches renew it.
 */
export function auth(codes: PermissionKey): boolean {
  const { permissions } = useAppStore()
  const held = typeof permissions === 'string' ? splitCodes(permissions) : Object.values(permissions)
  return splitCodes(codes).some((code) => held.includes(code))
}

/** The entries whose `auth` the staff member holds, and those that ask for none. */
export const permitted = <Entry extends { auth?: PermissionKey }>(entries: readonly Entry[]): Entry[] =>
  entries.filter((entry) => !entry.auth || auth(entry.auth))
