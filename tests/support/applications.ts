/*
 * Prepares partner applications in the shop, so that a test can start with one that is waiting,
 * approved or rejected. It uses ready-made materials and the uid and phone of the chosen account.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import type { Shop } from '#demo/core/shop'
import { STORE_LEVELS } from '#demo/partners/applications/ladder'
import { storeMaterials, supplierMaterials } from '#demo/partners/applications/samples'
import {
  approve,
  fileApplication,
  reject,
  type Kind,
  type Submission,
} from '#demo/partners/applications/state'
import type { AccountName } from './app'

export const REASON = '营业执照照片模糊，请重新上传'
export const NEXT_LEVEL = STORE_LEVELS[3]!

export type Outcome = 'waiting' | 'approved' | 'rejected'

/** Files a complete application and lets the merchant answer it. */
export function filed(shop: Shop, kind: Kind, outcome: Outcome, as: AccountName = 'newcomer') {
  const { uid, phone } = ACCOUNTS[as]
  const submissions: Record<Kind, Submission> = {
    store: { kind: 'store', form: storeMaterials(shop) },
    level: { kind: 'level', form: storeMaterials(shop), levelId: NEXT_LEVEL.id },
    supplier: { kind: 'supplier', form: supplierMaterials(shop) },
    promoter: { kind: 'promoter', form: { uid, phone, nickname: '初禾', real_name: '何初禾', code: '' } },
  }
  const application = fileApplication(shop, uid, submissions[kind])
  // 'waiting' matches neither condition and leaves the application unanswered.
  if (outcome === 'approved') approve(shop, application)
  // A promoter's form has no business licence, so its refusal gives a reason about the name; the
  // other kinds share REASON, which tests can compare with the page.
  if (outcome === 'rejected') reject(shop, application, kind === 'promoter' ? '姓名与实名信息不符' : REASON)
  return application
}
