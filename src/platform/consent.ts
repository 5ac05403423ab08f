import { shell } from './shell'
import { storage } from './storage'

const KEY = 'platform_privacy_agreed'

/** The answer given to the first-start prompt, which only Android has. */
export const consentFacility =
  shell === 'android'
    ? {
        isAgreed: () => storage.get(KEY) === true,
        agree: () => storage.set(KEY, true),
        refuse: () => storage.remove(KEY),
      }
    : undefined
