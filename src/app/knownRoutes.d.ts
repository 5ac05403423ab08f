import type { ROUTE_TITLES } from './routeTitles'

type Titles = typeof ROUTE_TITLES

declare module '@/platform/navigation/routes' {
  interface KnownRoutes extends Titles {
    'pages/guide/index': string
  }
}
