import type { ApplyRecord, BackOfficeLogin, Filed, Review } from '@/api/partners/applications'
import { isPlainObject, toNumber } from '@/utils/values'

export const REVIEW = { waiting: 0, approved: 1, rejected: 2 } as const

interface ReviewLook {
  tag: string
  title: string
  line: string
  picture: string
  color: string
}

/** By status. Any other status has no picture and no text. */
export const REVIEW_LOOKS: Partial<Record<number, ReviewLook>> = {
  [REVIEW.waiting]: {
    tag: '待审核',
    title: '正在审核',
    line: '正在审核当中，请耐心等待',
    picture: 'supplier/verify_ing_icon.png',
    color: 'var(--warning-ink)',
  },
  [REVIEW.approved]: {
    tag: '审核通过',
    title: '审核通过',
    line: '恭喜您，审核通过',
    picture: 'supplier/verify_ok_icon.png',
    color: 'var(--success)',
  },
  [REVIEW.rejected]: {
    tag: '审核未通过',
    title: '审核失败',
    line: '请按提示修改您所填写的信息',
    picture: 'supplier/verify_fail_icon.png',
    color: 'var(--danger)',
  },
}

/** An approval may come before its login, or without one. */
export const hasBackOffice = <T extends Review & BackOfficeLogin>(
  review: T | null | undefined,
): review is T => toNumber(review?.status) === REVIEW.approved && Boolean(review?.account)

/** The id of the application that waits under a name; 0 when none does. */
export const waitingId = (records: ApplyRecord[], name: string): number =>
  records.find(({ status, system_name }) => toNumber(status) === REVIEW.waiting && system_name === name)
    ?.id ?? 0

/** The id that a submit answers with; 0 when it names none. */
export const filedId = (data: Filed): number => toNumber(isPlainObject(data) ? data.id : data)
