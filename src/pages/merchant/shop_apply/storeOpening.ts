import type { UserInfo } from '@/api/account/user'
import { recordsOf } from '@/api/client/reply'
import type { LevelProduct, UpgradeLevel } from '@/api/partners/distribution'
import { REVIEW } from '@/features/application/review'
import { hasStorePermission } from '@/services/gates'
import { compareMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'

/** The level whose goods open a store. */
const ENTRY_GRADE = 2
const PACK_PRICE = 500

export type Standing = ReturnType<typeof standingOf>

/** How far a user has come on the way to a store. */
export function standingOf(user: Partial<UserInfo>, bought: boolean) {
  const opened = hasStorePermission(user)
  const applyStatus = toNumber(user.store_apply_status, -1)
  const gradeDiscount = toNumber(user.grade_discount) || 100
  return {
    opened,
    /** Holds the level already, and only lacks the store. */
    upgraded: !opened && toNumber(user.grade_grade) >= ENTRY_GRADE,
    applied: applyStatus === REVIEW.waiting,
    rejected: applyStatus === REVIEW.rejected,
    applyMsg: user.store_apply_msg ?? '',
    bought,
    gradeName: user.grade_name ?? '',
    /** Empty without a discount. */
    discountText: gradeDiscount < 100 ? `${gradeDiscount} 折` : '',
    myStoreName: user.my_store_name ?? '',
    spreadInfo: user.spread_info ?? '',
  }
}

export type NextStep = 'signOn' | 'storeCentre' | 'progress' | 'resubmit' | 'form' | 'buy'

export function mainButton(
  isLogin: boolean,
  { opened, applied, rejected, upgraded, bought }: Standing,
): { label: string; step: NextStep } {
  if (!isLogin) return { label: '购买指定商品', step: 'signOn' }
  if (opened) return { label: '进入门店中心', step: 'storeCentre' }
  if (applied) return { label: '查看审核进度', step: 'progress' }
  if (rejected) return { label: '重新提交开店资料', step: 'resubmit' }
  if (upgraded) return { label: '提交开店资料', step: 'form' }
  return bought ? { label: '提交资料审核', step: 'form' } : { label: '购买指定商品', step: 'buy' }
}

/** For a user who holds the level and has no application under review. */
export function noticeOf({ upgraded, applied, rejected, applyMsg, gradeName }: Standing) {
  if (!upgraded || applied) return null
  return {
    title: rejected ? '上次资料被驳回，可重新提交' : '身份已达标，还差开店这一步',
    line:
      rejected && applyMsg
        ? `驳回原因：${applyMsg}`
        : `${gradeName}身份已生效，提交店铺资料经平台审核后即可收单、进货。`,
  }
}

export function designatedGoods(ladder: UpgradeLevel[] | undefined): LevelProduct[] {
  const levels = recordsOf(ladder)
  return recordsOf((levels.find(({ grade }) => toNumber(grade) === ENTRY_GRADE) ?? levels[0])?.goods)
}

export const isPackItem = ({ price, store_name }: Partial<LevelProduct>): boolean =>
  compareMoney(price, PACK_PRICE) >= 0 || /礼包|资格/.test(store_name ?? '')
