import { getHotProducts } from '@/api/goods'
import type { LoadOptions } from '@/composables/loadOptions'
import { usePagedList } from '@/composables/usePagedList'
import { onReachBottom } from '@/platform/navigation'

interface HotProductsOptions extends LoadOptions {
  /** Whether reaching the page's bottom loads more just now. Default: always. */
  pagesWhen?: () => boolean
  /** Ask a single time, for four goods. */
  once?: boolean
}

/** The feed of recommended goods: `<Recommend :host-product="hot.rows" />`. Its failures are silent. */
export function useHotProducts({ pagesWhen = () => true, once, ...options }: HotProductsOptions = {}) {
  const hot = usePagedList(({ page, limit }) => getHotProducts(page, limit), {
    limit: once ? 4 : 10,
    silent: true,
    ...options,
  })
  if (!once) onReachBottom(() => pagesWhen() && hot.loadMore())
  return hot
}
