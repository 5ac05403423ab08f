import type { Component } from 'vue'
import { loadCode } from '../lazyCode'
import { splitAddress, withQuery } from '../query'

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
  /** Showing this page clears the mark that the cart and the pay result leave. */
  forgetsCartOrigin?: boolean
  /** The pages that are likely to be opened next. Their code is fetched once this one is at rest. */
  leadsTo?: PageUrl[]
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

/**
 * The guard for page addresses from outside: gives the address when it names a route, else null.
 * A stranger's `authKey` is dropped: with it, the binding page would tie the user's phone to that stranger.
 */
export function asPageUrl(address: unknown): PageUrl | null {
  if (typeof address !== 'string' || !findRoute(address.trim())) return null
  const url = address.trim().replace(/^\/?/, '/')
  const { path, query } = splitAddress(url)
  return ('authKey' in query ? withQuery(path, { ...query, authKey: undefined }) : url) as PageUrl
}

/** The screens whose code has arrived. They are drawn in the same frame as the tap that opens them. */
const loadedScreens = new WeakMap<RouteRecord, Component>()

export async function loadScreen(route: RouteRecord): Promise<Component> {
  const screen = loadedScreens.get(route) ?? (await loadCode(route.load)).default
  loadedScreens.set(route, screen)
  return screen
}

/** Fetches a page's code ahead of the tap that is likely to open it. */
export function preloadPage(url: PageUrl): void {
  const route = findRoute(url)
  if (route) loadScreen(route).catch(() => {})
}
