import { consentFacility } from '@/platform/consent'
import { storage } from '@/platform/storage'
import { globalBus } from '@/utils/event_hub'

/** The version of the terms. Changing it asks every user again. */
const privacyVersion = '2026-12-09'

const AGREED_VERSION = 'app_privacy_agreed_version'

// Where the storage refuses the answer, it still holds for this run.
let agreedUnstored = false

export const isPrivacyAgreed = (): boolean =>
  agreedUnstored || consentFacility?.isAgreed() || storage.get(AGREED_VERSION) === privacyVersion

export function agreePrivacy(): void {
  agreedUnstored = !storage.set(AGREED_VERSION, privacyVersion)
  consentFacility?.agree()
  globalBus.$emit('qk:privacy-agreed')
}

/** Records a refusal, or takes back the consent given earlier. */
export function refusePrivacy(): void {
  agreedUnstored = false
  storage.remove(AGREED_VERSION)
  consentFacility?.refuse()
}

/** Runs the action now if there is consent, else once the user gives it. */
export function whenPrivacyAgreed(action: () => void): void {
  if (isPrivacyAgreed()) action()
  else globalBus.$once('qk:privacy-agreed', action)
}
