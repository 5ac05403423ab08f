import type { Route } from './core/routes'
import { siteRoutes } from './site/routes'
import { userRoutes } from './users/routes'
import { addressRoutes } from './addresses/routes'
import { regionRoutes } from './regions/routes'
import { signOnRoutes } from './sign-on/routes'

/** Every area's routes. */
export const routes: Route[] = [
  ...signOnRoutes,
  ...regionRoutes,
  ...addressRoutes,
  ...userRoutes,
  ...siteRoutes,
]
