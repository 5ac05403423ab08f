import { showToast } from '@/platform/feedback'

/** What must hold of a form, and what to say when it doesn't. */
export type Check = [holds: unknown, message: string]

/** Toasts the first check that fails: `if (!passes([name, '请输入姓名'], ...)) return`. */
export function passes(...checks: Check[]): boolean {
  const failed = checks.find(([holds]) => !holds)
  if (failed) showToast(failed[1])
  return !failed
}
