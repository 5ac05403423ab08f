import type { Id } from '@/api/client/types'
import type { StoreApplyRecord } from '@/api/partners/applications'
import { REVIEW } from '@/features/application/review'
import { goBack, pageStack, pageUrl, relaunch } from '@/platform/navigation'
import { toNumber } from '@/utils/values'

export const FORM = '/pages/merchant/franchisees/index'
export const RECORDS = '/pages/merchant/franchisees/record'
export const PROGRESS = '/pages/merchant/franchisees/state'

/** Names an application in a link. Without its scene, level materials would be sent again as a store's. */
export type ApplicationQuery = { id: Id; scene?: string; level?: number }

export const queryOf = ({ id, apply_scene, target_level_id }: StoreApplyRecord): ApplicationQuery =>
  apply_scene === 'level' ? { id, scene: 'level', level: toNumber(target_level_id) } : { id }

export const recordAction = (record: StoreApplyRecord) =>
  toNumber(record.status) === REVIEW.waiting
    ? { label: '编辑', url: pageUrl(FORM, queryOf(record)) }
    : { label: '查看', url: pageUrl(PROGRESS, { ...queryOf(record), type: record.status }) }

/** Back from the progress, past the forms that lie directly beneath it. */
export function leaveProgress(): void {
  const beneath = pageStack.value.slice(0, -1).reverse()
  if (!beneath.length) return void relaunch('/pages/merchant/shop_apply/index')
  const forms = beneath.findIndex(({ route }) => `/${route.path}` !== FORM)
  goBack(forms < 0 ? beneath.length : forms + 1)
}
