import { isNative, shell } from './shell'

/** The time-out of requests, uploads, downloads and socket connections, in ms. */
export const NETWORK_TIMEOUT = 60_000

export interface HttpRequest {
  url: string
  method: string
  headers: Record<string, string>
  /** JSON text. */
  body?: string
}

async function sendFromBrowser({ url, ...init }: HttpRequest): Promise<string> {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), NETWORK_TIMEOUT)
  try {
    // Some GET calls change things, so none may be answered from the browser's cache.
    return await (await fetch(url, { ...init, cache: 'no-store', signal: abort.signal })).text()
  } finally {
    clearTimeout(timer)
  }
}

/** The shell's own client needs no cross-origin permission from the server. */
async function sendFromShell({ body, ...request }: HttpRequest): Promise<string> {
  const { CapacitorHttp } = await import('@capacitor/core')
  const { data } = await CapacitorHttp.request({
    ...request,
    data: body,
    responseType: 'text',
    shouldEncodeUrlParams: false,
    connectTimeout: NETWORK_TIMEOUT,
    readTimeout: NETWORK_TIMEOUT,
  })
  return typeof data === 'string' ? data : JSON.stringify(data)
}

/** Resolves with the reply's body whatever its HTTP status; rejects only when no reply arrives. */
export function sendHttp(request: HttpRequest): Promise<string> {
  // The client of iOS parses JSON and loses the order of its keys, which is the order of a product's SKUs.
  // A GET through `fetch` is relayed by the shell as it is. No other reply may depend on that order.
  const keepsOrder = shell === 'ios' && request.method === 'GET'
  return isNative && !keepsOrder ? sendFromShell(request) : sendFromBrowser(request)
}
