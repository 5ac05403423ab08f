import { readFile } from 'node:fs/promises'
import { Hono } from 'hono'
import type { ShopEnv } from '../core/api'
import { Refusal } from '../core/call'
import { confirmProviderPayment } from '../trade/payment/state'

/** The script that plays the providers in a browser, and the notice that it sends after a payment. */
export const demoProviders = new Hono<ShopEnv>()
  .get('/providers.js', async (context) =>
    context.body(await readFile(new URL('providers.js', import.meta.url), 'utf8'), 200, {
      'content-type': 'text/javascript; charset=utf-8',
    }),
  )
  .post('/payments', async (context) => {
    const { orderInfo } = await context.req.json()
    try {
      confirmProviderPayment(context.get('shop'), orderInfo)
      return context.body(null, 204)
    } catch (error) {
      if (error instanceof Refusal) return context.text(error.msg, 409)
      throw error
    }
  })
