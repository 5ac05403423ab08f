/*
 * Puts the routes behind one HTTP interface. A request is recorded, then meets any fault set up
 * for it, and only then reaches its handler through a `Call`. What the handler returns is wrapped
 * by `success`, while refusals and unexpected errors become envelopes of their own. Failures are
 * told by the `status` inside the envelope, as the HTTP status is not set here.
 */
import { deflateSync } from 'node:zlib'
import type { HttpBindings } from '@hono/node-server'
import { Hono, type Context } from 'hono'
import { Call, Refusal } from './call'
import type { Route } from './routes'
import type { Shop } from './shop'

/**
 * The shop must be in the context before a request gets here; the bindings give access to the raw
 * request, so that its connection can be cut.
 */
export interface ShopEnv {
  Bindings: HttpBindings
  Variables: { shop: Shop }
}

/** Replies longer than this travel packed. */
const PACK_FROM = 20_000

async function sentData({ req }: Context): Promise<Record<string, unknown>> {
  if (req.method === 'GET') return req.query()
  const isForm = req.header('content-type')?.startsWith('multipart/')
  // On a clash the body wins over the query.
  return { ...req.query(), ...(isForm ? await req.parseBody() : await req.json()) }
}

function success(call: Call, data: unknown) {
  // `JSON.stringify(undefined)` is undefined, hence the fallback. The empty text is then never
  // packed, and the reply simply has no `data`.
  const text = JSON.stringify(data) ?? ''
  const packs = text && (call.shop.packsAll || text.length > PACK_FROM)
  const payload = packs ? { gzde: 1, data: deflateSync(text).toString('base64') } : { data }
  return { status: 200, msg: call.msg, ...payload }
}

async function answer(context: Context<ShopEnv>, route?: Route) {
  const { req } = context
  const shop = context.get('shop')
  const path = new URL(req.url).pathname.slice('/api/'.length)
  const data = await sentData(context)
  const token = req.header('Authori-zation')?.replace(/^Bearer /, '') ?? ''
  // Recorded before the faults, so requests that are refused or cut off below are in the list as
  // well.
  shop.calls.push({ method: req.method, path, data, token })

  const fault = shop.takeFault(path)
  if (fault.delay) await fault.delay
  await shop.lag?.()
  if (fault.offline) context.env.incoming.destroy()
  if (fault.offline || fault.refuse) return { status: fault.status ?? 400, msg: fault.refuse }
  // Tests for the key and not the value, so a fault can also answer with null.
  if ('data' in fault) return { status: 200, msg: 'ok', data: fault.data }
  if (shop.suspended) return { status: 400, msg: '系统维护中，请稍后再来', data: { saas_stopped: true } }

  try {
    // Thrown inside the `try`, so that an unknown path is reported in `shop.errors` like a crash
    // in a handler.
    if (!route) throw new Error('no such endpoint')
    // The path's values come last and win over a query or body field of the same name.
    const call = new Call(shop, { ...data, ...req.param() }, token)
    const reply = await route.handle(call)
    // The handler has already run, so its changes stay although the app never sees the reply.
    if (fault.lost) return '<h1>504 Gateway Time-out</h1>'
    return success(call, shop.reshape ? shop.reshape(reply, path) : reply)
  } catch (error) {
    // A `Refusal` has the envelope's own fields, `msg`, `status` and `data`, and so serves as the
    // reply itself. It is not logged as an error.
    if (error instanceof Refusal) return error
    const report = `${req.method} ${path}: ${error instanceof Error ? error.stack : String(error)}`
    shop.errors.push(report)
    console.error(`[demo shop] ${report}`)
    return { status: 500, msg: `演示商城无法应答 ${path}` }
  }
}

/** Breaks the line once the reply has begun: a request without any reply is repeated by the browser itself. */
function breakOff(context: Context<ShopEnv>) {
  setTimeout(() => context.env.incoming.destroy(), 5)
  return context.body(new ReadableStream())
}

/** The shop's HTTP API: the routes, inside the envelope, login rules and faults that all share. */
export function createApi(routes: Route[]): Hono<ShopEnv> {
  const api = new Hono<ShopEnv>().use(async (context, next) => {
    const { method, url } = context.req
    const shop = context.get('shop')
    // Checked before the route runs: a request broken off here is neither handled nor recorded in
    // `shop.calls`.
    if (shop.breaksOff?.(`${method} ${url}`)) return breakOff(context)
    await next()
    await shop.lag?.()
  })
  // A fixed path wins over one with a value in the same place: order/list over order/:id.
  const values = (route: Route) => route.path.split(':').length
  // Counts the parts between colons: `order/list` gives 1 and `order/:id` gives 2, so the fixed
  // path is registered, and matched, first.
  for (const route of routes.toSorted((a, b) => values(a) - values(b))) {
    api.on(route.method, `/${route.path}`, async (context) => context.json(await answer(context, route)))
  }
  // Must stay last, as it matches everything. Unknown paths still pass through recording and
  // faults.
  return api.all('*', async (context) => context.json(await answer(context)))
}
