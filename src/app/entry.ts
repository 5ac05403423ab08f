import { getEnterOptions } from '@/platform/lifecycle'
import {
  asPageUrl,
  pageUrl,
  relaunch,
  setNavigationGuard,
  topPage,
  type PageUrl,
} from '@/platform/navigation'
import { isPrivacyAgreed, whenPrivacyAgreed } from '@/services/consent'

const ENTRY = '/pages/guide/index'
const OPEN_BEFORE_CONSENT = ['pages/guide/index', 'pages/mine/privacy/index']

/** The page that the entry link names, unless that is the entry page or no page at all. */
function linkedPage(): PageUrl | null {
  const { path, query } = getEnterOptions()
  const url = asPageUrl(path)
  // With a stranger's `authKey`, the binding page would tie the user's phone to that stranger's WeChat.
  return url && url !== ENTRY ? pageUrl(url, { ...query, authKey: undefined }) : null
}

/** Shows the linked page as the only one. Without consent the link waits. */
export function followEntryLink(): void {
  const url = linkedPage()
  if (url && isPrivacyAgreed()) relaunch(url)
  else if (getEnterOptions().path === ENTRY) relaunch(ENTRY)
}

/** Opens the first page of this run, and keeps the rest of the app closed until there is consent. */
export function openFirstPage(): void {
  setNavigationGuard((route) => OPEN_BEFORE_CONSENT.includes(route.path) || isPrivacyAgreed())
  whenPrivacyAgreed(() => {
    const url = linkedPage()
    if (url) relaunch(url)
  })
  if (!topPage.value) relaunch(ENTRY)
}
