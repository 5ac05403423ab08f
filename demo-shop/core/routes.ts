import type { Call } from './call'

type Operation = (...args: never[]) => Promise<{ data: unknown }>

/** The `data` that one of the app's API functions expects. */
type DataOf<Op extends Operation> = Awaited<ReturnType<Op>>['data']

export interface Route {
  method: string
  path: string
  handle(call: Call): unknown
}

const route =
  (method: string) =>
  <Op extends Operation>(path: string, handle: (call: Call) => DataOf<Op> | Promise<DataOf<Op>>): Route => ({
    method,
    path,
    handle,
  })

/**
 * Routes under /api/. Naming the app's function makes a drifting reply fail the type check:
 * `get<typeof getOrderDetail>('order/detail/:uni', (call) => ...)`.
 */
export const get = route('GET')
export const post = route('POST')
export const put = route('PUT')
export const del = route('DELETE')
