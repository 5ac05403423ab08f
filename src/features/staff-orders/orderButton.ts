import type { PermissionKey } from '@/api/staff/workbench'

export interface OrderButton<Action extends string> {
  action: Action
  label: string
  auth?: PermissionKey
  primary?: boolean
  /** Only its look: whether a tap acts is up to the action. */
  greyed?: boolean
}
