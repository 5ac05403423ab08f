import { isNative, shell } from './shell'

export const isWebAddress = (address: string): boolean => /^https?:\/\/\S+$/i.test(address)

/** The host of an http(s) address; empty for anything else. */
export function hostOf(address: string): string {
  try {
    return isWebAddress(address) ? new URL(address).host : ''
  } catch {
    return ''
  }
}

/** Phones allow no page without encryption, and an encrypted app none inside it. */
export const needsBrowser = (address: string): boolean =>
  /^http:/i.test(address) && (isNative || location.protocol === 'https:')

/** The iOS shell takes plugin calls from any frame, so there every outside page opens in the browser. */
export const canEmbed = (address: string): boolean =>
  hostOf(address) !== '' && shell !== 'ios' && !needsBrowser(address)

/** Hands an address that the app built itself to the system. The shell passes foreign addresses on. */
export function handToSystem(href: string): void {
  const target = !isNative && isWebAddress(href) ? '_blank' : ''
  Object.assign(document.createElement('a'), { href, target, rel: 'noopener noreferrer' }).click()
}

/** Opens an http(s) address outside the app. False, and nothing happens, for any other. */
export function openOutside(address: string): boolean {
  if (isWebAddress(address)) handToSystem(address)
  return isWebAddress(address)
}

/** Sends the app's own window to an http(s) address, which so learns where the user comes from. Else like `openOutside`. */
export function leaveFor(address: string): boolean {
  if (isWebAddress(address)) location.assign(address)
  return isWebAddress(address)
}

/** Opens the dialer. False, and nothing happens, when the text holds no number. */
export function makePhoneCall(phone: string | number | null | undefined): boolean {
  const number = String(phone ?? '').replace(/[^\d+,-]/g, '')
  const isNumber = /\d/.test(number)
  if (isNumber) handToSystem(`tel:${number}`)
  return isNumber
}
