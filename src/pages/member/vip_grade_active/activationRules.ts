import type { ActivateField, ActivateGift } from '@/api/wallet/memberCentre'
import { isRequired, isValid } from '@/features/profile-fields/profileFields'
import { isOn } from '@/utils/values'

const FORMATS = ['text', 'num', 'mail', 'phone', 'id', 'date', 'radio', 'address']

/** A field of any other format shows its label alone and never fails. */
export const hasControl = ({ format }: ActivateField): boolean => FORMATS.includes(format)

/** The field as the form starts with it. Only an address keeps the server's value. */
export const prepared = (field: ActivateField): ActivateField =>
  field.format === 'address'
    ? { ...field, addressInfo: [] }
    : { ...field, value: field.format === 'radio' ? '0' : '' }

export function fails(field: ActivateField): boolean {
  const value = field.value ?? ''
  if (!hasControl(field) || (!value && !isRequired(field))) return false
  return field.format === 'num' ? Number(value) <= 0 : !isValid(field.format, value)
}

/** The gifts that are switched on. One that stands alone has room for a longer line. */
export function activationGifts(gift: ActivateGift) {
  const points = `${gift.level_give_integral ?? ''}积分`
  const balance = `${gift.level_give_money ?? ''}余额`
  const pack = `赠价值${gift.level_give_coupon_price ?? ''}元优惠券`
  const given = [
    isOn(gift.level_integral_status) && {
      title: '赠送积分',
      image: '/pages/member/static/member1.png',
      tile: `激活领${points}`,
      row: `激活会员卡领${points}`,
    },
    isOn(gift.level_money_status) && {
      title: '赠送余额',
      image: '/pages/member/static/member2.png',
      tile: `激活赠${balance}`,
      row: `激活会员卡领${balance}`,
    },
    isOn(gift.level_coupon_status) && {
      title: '超值券包',
      image: '/pages/member/static/member3.png',
      tile: pack,
      row: pack,
    },
  ].filter((each) => each !== false)
  return given.map(({ title, image, tile, row }) => ({ title, image, line: given.length === 1 ? row : tile }))
}
