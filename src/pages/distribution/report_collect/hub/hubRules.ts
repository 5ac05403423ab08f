import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { CollectGroup, PurchaseInfo } from '@/api/report'

export interface CollectFilter {
  /** Looked for in the store's name and the user's id. */
  keyword: string
  orderKeyword: string
  /** The name of the one store to show; empty for all. */
  submitter: string
}

const occursIn = (typed: string, ...texts: unknown[]) =>
  !typed.trim() || texts.some((text) => String(text ?? '').includes(typed.trim()))

export const filterGroups = (groups: CollectGroup[], { keyword, orderKeyword, submitter }: CollectFilter) =>
  groups.filter(
    (group) =>
      (!submitter || group.store_name === submitter) &&
      occursIn(keyword, group.store_name, group.uid) &&
      occursIn(orderKeyword, group.order_no),
  )

export function matchesPurchase(purchase: PurchaseInfo, keyword: string): boolean {
  const upper = recordOrNull(purchase.upper)
  return occursIn(
    keyword,
    upper?.name,
    upper?.uid,
    ...recordsOf(purchase.list).map((order) => order.order_no),
  )
}
