import { existsSync } from 'node:fs'
import { ROUTE_TITLES } from '../../src/app/routeTitles.ts'

/** Stops the build when a route has no screen. */
export function checkScreens(): void {
  const routes = Object.keys(ROUTE_TITLES)
  const lacking = routes.filter((route) => !existsSync(new URL(`../../src/${route}.vue`, import.meta.url)))
  if (lacking.length) throw new Error(`These routes have no file in src/: ${lacking.join(', ')}`)
}
