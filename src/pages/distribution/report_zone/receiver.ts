import type { InvitationStore, ReportContact } from '@/api/report'
import { userIdText } from '@/features/report/reportTexts'
import { dotted } from '@/utils/texts'
import { isOn } from '@/utils/values'

const isCompany = (contact: ReportContact) => isOn(contact.has_upper) && !isOn(contact.receiver_store_id)

/** The store of the user's invitation stands in for a missing upper, and for a store that left no contact. */
export const needsInvitationStore = (contact: ReportContact): boolean =>
  !isOn(contact.has_upper) || !(contact.wechat || contact.wechat_qrcode_url || isCompany(contact))

/** Who receives the user's money, and how to reach them. */
export function receiverOf(contact: ReportContact, invitation: InvitationStore = {}) {
  const standIn = isOn(invitation.store_id) ? invitation : {}
  const [storeWechat, wechatQrcode] = needsInvitationStore(contact)
    ? [standIn.store_wechat, standIn.wechat_qrcode]
    : [contact.wechat, contact.wechat_qrcode_url]
  return {
    name: isOn(contact.has_upper)
      ? dotted(contact.receiver_name, contact.receiver_level_name) || '上级门店'
      : '公司（平台直收）',
    idText: userIdText(contact.receiver_uid),
    phone: contact.receiver_phone || contact.phone,
    isCompany: isCompany(contact),
    hasWechat: Boolean(storeWechat || wechatQrcode),
    storeWechat,
    wechatQrcode,
  }
}

export type Receiver = ReturnType<typeof receiverOf>
