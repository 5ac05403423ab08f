/*
 * Derives the wording of a user's memberships from one possibly incomplete user record. The paid
 * status decides most of it: a paying user gets level, discount and expiry, anyone else an offer
 * to join or renew. The shop button follows its own step number and depends on no membership.
 */
import type { UserInfo } from '@/api/account/user'
import { discountText } from '@/features/account/discounts'
import { formatDate } from '@/utils/dates'
import { dotted } from '@/utils/texts'
import { maskPhone } from '@/utils/validators'
import { isOn, toNumber } from '@/utils/values'

type User = Partial<UserInfo>

const FOREVER = '永久有效'

function storeBtnText(step: number): string {
  if (step === 3) return '店铺管理'
  if (step === 2) return '开店审核中'
  // Steps such as 1 or 4 invite the user to open a shop; 0 and below fall back to the upgrade
  // text.
  return step > 0 ? '开通优选店' : '去升级'
}

/** What the second and third headers say of a user's memberships. An empty text is not shown. */
export function membershipTexts(user: User) {
  const isPaid = isOn(user.pay_vip_status)
  const payVipExpireText =
    toNumber(user.pay_vip_forever) === 1 ? FOREVER : formatDate(user.pay_vip_expire_time)
  // A membership without end has no date to show, so both the expiry label and the band leave it
  // out.
  const expiryDate = payVipExpireText === FOREVER ? '' : payVipExpireText
  const payVipExpireLabel = isPaid && expiryDate ? `有效期至 ${expiryDate}` : ''
  const payVipLevelNameText = user.pay_vip_level_name || 'VIP会员'
  const payVipDiscountText = discountText(user.pay_vip_discount)
  // Drops the zero decimal for the offer: 90 reads 9.0折 elsewhere but 9折 here.
  const payVipMinDiscountText = discountText(user.pay_vip_min_discount).replace('.0', '')
  const gradeDiscountText = discountText(user.grade_discount)
  const grade = String(user.grade_name ?? '').trim()
  // For a paying user a grade named like the level would repeat the chip, so it is hidden. Both
  // sides are trimmed, which makes '金卡 ' equal to 金卡.
  const showGradeTag = grade !== '' && (!isPaid || payVipLevelNameText.trim() !== grade)
  const hasRunOut = toNumber(user.vip_status) === -1
  const newcomersOffer = payVipMinDiscountText ? `开通会员低至${payVipMinDiscountText}` : '开通会员享专属权益'
  const offer = hasRunOut ? '已到期 · 续费恢复会员价' : newcomersOffer

  return {
    phoneMasked: maskPhone(user.phone),
    storeBtnText: storeBtnText(toNumber(user.open_store_step)),
    payVipChip: isPaid ? payVipLevelNameText : '',
    levelBadge: isPaid || user.grade_name ? '' : (user.vip_name ?? ''),
    gradeTagText: showGradeTag ? dotted(grade, gradeDiscountText) : '',
    payVipExpireLabel,
    vipCardStatus: isPaid ? payVipExpireLabel : offer,
    payVipBtnText: isPaid ? '查看会员卡' : hasRunOut ? '去续费' : '立即开通',
    bandText: isPaid
      ? dotted(user.pay_vip_level_name || '会员', payVipDiscountText, expiryDate)
      : '开通VIP，享会员专属价',
    bandAction: isPaid ? '去查看' : '去开通',
  }
}
