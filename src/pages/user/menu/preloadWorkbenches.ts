import type { MenuDesign } from '@/api/account/userCentre'
import { asPageUrl, preloadPage } from '@/platform/navigation'
import { whenAtRest } from '@/services/atRest'

/** Whoever has a workbench in their menu has usually come for it, so its code is fetched ahead. */
export function preloadWorkbenches(menu: MenuDesign | null): void {
  for (const entry of menu?.list ?? []) {
    const url = asPageUrl(entry.url)
    if (url?.startsWith('/pages/merchant/work/')) whenAtRest(() => preloadPage(url))
  }
}
