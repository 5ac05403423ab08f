import { storage } from '@/platform/storage'

/** A staff permission code, such as "mall-admin-order". */
export type PermissionKey = string

/** The storage key under which the workbenches keep the staff member's codes. */
export const PERMISSIONS_KEY = 'mall_unique_auth'

/** Whether the staff member holds the code, or one of several joined by ",". */
export function auth(codes: PermissionKey): boolean {
  const stored = storage.get<PermissionKey[] | Record<string, PermissionKey> | string>(PERMISSIONS_KEY) ?? []
  const held = typeof stored === 'string' ? splitCodes(stored) : Object.values(stored)
  return splitCodes(codes).some((code) => held.includes(code))
}

const splitCodes = (codes: string) => codes.split(/[,\s]+/).filter(Boolean)
