import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { getRequestListener } from '@hono/node-server'
import { Hono } from 'hono'
import { cors } from 'hono/cors'
import { attachChat } from './account/chat/socket'
import { clipApp } from './clip/routes'
import { createApi, type ShopEnv } from './core/api'
import { Shop } from './core/shop'
import { serviceDesk } from './partners/reports/serviceDesk'
import { pictureApp } from './pictures/routes'
import { demoProviders } from './providers/routes'
import { routes } from './routes'
import { uploadedFiles } from './uploads/routes'

export interface ShopServer {
  origin: string
  shop: Shop
  /** Where the app is served. Once it is set, shared links, which name the shop's origin, lead there. */
  appAddress?: string
  /** Replaces the shop with a freshly seeded one. */
  reset(): Shop
  close(): void
}

/** Starts the demo shop on a free loopback port. */
export async function startShop(): Promise<ShopServer> {
  const app = new Hono<ShopEnv>()
    .use(cors({ maxAge: 3600 }))
    .use((context, next) => {
      context.set('shop', running.shop)
      return next()
    })
    .route('/api', createApi(routes))
    .route('/demo', demoProviders)
    .route('/', uploadedFiles)
    .route('/', clipApp)
    .route('/', serviceDesk)
    .route('/', pictureApp)
    .on('GET', ['/', '/pages/*'], (context): Response | Promise<Response> => {
      if (!running.appAddress) return context.notFound()
      const { pathname, search } = new URL(context.req.url)
      return context.redirect(running.appAddress + (pathname === '/' ? '' : `#${pathname}`) + search)
    })

  const server = createServer(getRequestListener(app.fetch)).listen(0, '127.0.0.1')
  // Closing an idle connection could cut off a request that has just set out on it.
  server.keepAliveTimeout = 0
  await once(server, 'listening')
  const origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`

  const closeChat = attachChat(server, () => running.shop)

  const running: ShopServer = {
    origin,
    shop: new Shop(origin),
    reset: () => (running.shop = new Shop(origin)),
    close() {
      closeChat()
      server.closeAllConnections()
      server.close()
    },
  }
  return running
}
