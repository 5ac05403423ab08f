import { recordOf } from '@/api/client/reply'
import { getLogoConfig, type BasicConfig } from '@/api/content/site'
import { storage } from '@/platform/storage'
import { $Cache } from '@/utils/cache'

const KEY = 'BASIC_CONFIG'

/** Fetches and stores the site's settings. Rejects when the call fails. */
export async function loadBasicConfig(): Promise<void> {
  storage.set(KEY, recordOf(await getLogoConfig()))
}

/** The site's settings as start-up stored them. */
export const basicConfig = () => $Cache.get<Partial<BasicConfig>>(KEY, true) ?? {}
