import type { InviteCode } from '@/api/partners/distribution'
import { isOn } from '@/utils/values'

type Invitation = Partial<InviteCode> | null | undefined

const inviterOf = (invitation: Invitation) =>
  isOn(invitation?.spread_uid) ? String(invitation?.spread_uid) : ''

/** What the QR code of a user's invitation holds: its link, else its page, else the user's id. */
export const invitationLink = (invitation: Invitation): string =>
  invitation?.invite_url || invitation?.invite_path || inviterOf(invitation)

/** What names the inviter beside that QR code. */
export const inviterCode = (invitation: Invitation): string => invitation?.code || inviterOf(invitation)
