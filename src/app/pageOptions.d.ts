import type { Page } from '@/platform/navigation'

declare module 'vue' {
  /** What a page may say of itself in `defineOptions`. */
  interface ComponentCustomOptions {
    /** A guest is sent to sign on, and the page is built only afterwards. A function decides by the query. */
    needsLogin?: boolean | ((query: Page['query']) => boolean)
    /** What such a page says to a guest who has backed out of signing on. */
    guestText?: string
  }
}
