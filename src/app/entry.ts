import { getEnterOptions } from '@/platform/lifecycle'
import { asPageUrl, relaunch, setNavigationGuard, topPage, type PageUrl } from '@/platform/navigation'
import { withQuery } from '@/platform/query'
import { isPrivacyAgreed, whenPrivacyAgreed } from '@/services/consent'

const ENTRY = '/pages/guide/index'
const OPEN_BEFORE_CONSENT = ['pages/guide/index', 'pages/mine/privacy/index']

/** The page that the entry link names, unless that is the entry page or no page at all. */
function linkedPage(): PageUrl | null {
  const { path, query } = getEnterOptions()
  return asPageUrl(path) === ENTRY ? null : asPageUrl(withQuery(path, query))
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
