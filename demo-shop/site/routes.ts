/*
 * An empty list, so spreading it into the full route table adds nothing.
 */
import type { Route } from '../core/routes'

export const siteRoutes: Route[] = []
