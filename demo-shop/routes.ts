import type { Route } from './core/routes'
import { siteRoutes } from './site/routes'

/** Every area's routes. */
export const routes: Route[] = [...siteRoutes]
