import type { Component } from 'vue'
import { splitAddress } from '../query'

export interface RouteRecord {
  /** Without a leading "/". */
  path: string
  title: string
  tabIndex?: number
  backLeavesApp?: boolean
  pullDown?: boolean
  /** The background of the title bar, on the routes whose bar the shell draws. */
  systemBar?: string
  scrollOff?: boolean
  noBounce?: boolean
  whiteTitle?: boolean
  load(): Promise<{ default: Component }>
}

/** The app adds its route paths as keys, so that a link to an unknown route fails the type check. */
export interface KnownRoutes {
  'pages/index/index': string
}

export type PageUrl = `/${keyof KnownRoutes}` | `/${keyof KnownRoutes}?${string}`

export const HOME = '/pages/index/index'

const routes = new Map<string, RouteRecord>()

export function installRoutes(table: RouteRecord[]): void {
  for (const route of table) routes.set(route.path, route)
}

export const findRoute = (address: string) => routes.get(splitAddress(address).path.replace(/^\//, ''))

/** The guard for page addresses from outside: gives the address when it names a route, else null. */
export function asPageUrl(address: unknown): PageUrl | null {
  if (typeof address !== 'string' || !findRoute(address.trim())) return null
  return address.trim().replace(/^\/?/, '/') as PageUrl
}

/** Fetches a page's code ahead of the tap that is likely to open it. */
export function preloadPage(url: PageUrl): void {
  findRoute(url)
    ?.load()
    .catch(() => {})
}
