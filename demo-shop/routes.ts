import type { Route } from './core/routes'
import { couponRoutes } from './coupons/routes'
import { goodsRoutes } from './goods/routes'
import { reviewRoutes } from './reviews/routes'
import { storeRoutes } from './stores/routes'
import { siteRoutes } from './site/routes'
import { userRoutes } from './users/routes'
import { addressRoutes } from './addresses/routes'
import { regionRoutes } from './regions/routes'
import { signOnRoutes } from './sign-on/routes'
import { uploadRoutes } from './uploads/routes'

/** Every area's routes. */
export const routes: Route[] = [
  ...signOnRoutes,
  ...regionRoutes,
  ...addressRoutes,
  ...userRoutes,
  ...siteRoutes,
  ...goodsRoutes,
  ...storeRoutes,
  ...couponRoutes,
  ...reviewRoutes,
  ...uploadRoutes,
]
