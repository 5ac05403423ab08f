import { getAiWallet, type AiWallet } from '@/api/ai'
import { recordOrNull } from '@/api/client/reply'
import { openPage } from '@/platform/navigation'
import { goShopApply } from '@/services/gates'
import { ensureLogin } from '@/services/login'
import { toNumber } from '@/utils/values'

/** A wallet as the screens hold it: it may not have arrived, or be empty. */
export type KnownWallet = Partial<AiWallet> | null | undefined

export const loadWallet = async (): Promise<Partial<AiWallet>> =>
  recordOrNull((await getAiWallet()).data) ?? {}

export const levelTooLow = (wallet: KnownWallet) => wallet?.can_use === false

/** This only warns: whether a generation goes through is the server's to say. */
export const balanceTooLow = (wallet: KnownWallet) => wallet?.allow === false

/** Opens the way to the level that may use AI. */
export function goUpgrade(wallet: KnownWallet): void {
  if (!ensureLogin()) return
  if (toNumber(wallet?.gate_mode) === 1) openPage('/pages/member/vip_paid/index')
  else goShopApply('AI 算力')
}

export const goRecharge = () => openPage('/pages/mine/user_payment/index')
