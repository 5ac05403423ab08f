import { promiseTimeout } from '@vueuse/core'
import { sendHttp, type HttpRequest } from '@/platform/network'
import { withQuery } from '@/platform/query'
import { $config } from '@/utils/config'
import { clone } from '@/utils/values'
import { NOT_SIGNED_IN, openEnvelope } from './envelope'
import { REFUSED_PATH } from './path'
import type { ApiResponse } from './types'

export interface RequestOptions {
  /** The call may go out without a login. The token is still sent when there is one. */
  noAuth?: boolean
  /** Resolve whatever the status, unless the site is suspended. */
  noVerify?: boolean
  /** Whether the call changes something on the server. By default, all but the reading methods do. */
  changes?: boolean
}

/** What the client needs to know of the login; start-up hands it over. */
export interface RequestLogin {
  token(): string
  /** True on the pages where a missing login is no reason to leave. */
  isQuiet(): boolean
  goLoginPage(): void
}

export const NO_AUTH: RequestOptions = { noAuth: true }
/** For a GET that changes something. */
export const CHANGES: RequestOptions = { changes: true }
/** For a POST that only asks something, so that no list reads its earlier pages again after it. */
export const READS: RequestOptions = { changes: false }
const NETWORK_FAILURE = { msg: '请求失败', status: 1 }

/** Phones lose what is in flight when they change networks. A read goes out once more after so many ms. */
const RETRY_DELAY = 700
/** A line that broke later than that, in ms, is too weak for another try. */
const LATEST_RETRY = 10_000

const dedupMethods = ['GET', 'HEAD', 'OPTIONS']
const pendingRequests = new Map<string, Promise<ApiResponse>>()

let login: RequestLogin = { token: () => '', isQuiet: () => true, goLoginPage() {} }

export function connectLogin(source: RequestLogin): void {
  login = source
}

export const apiUrl = (path: string) => `${$config.HTTP_REQUEST_URL}/api/${path}`

/** The fixed headers, and the token when somebody is signed in. */
export function requestHeaders(): Record<string, string> {
  const token = login.token()
  return { ...$config.HEADER, ...(token && { [$config.TOKENNAME]: `Bearer ${token}` }) }
}

/** Throws the rejection of a call that needs a login when there is none. */
export function requireLogin(): void {
  if (login.token()) return
  if (login.isQuiet()) throw { msg: NOT_SIGNED_IN, noLogin: true }
  login.goLoginPage()
  throw { msg: NOT_SIGNED_IN }
}

/** Reads the reply to a call that has just gone out, from this client or as an upload. */
export async function readReply<T>(body: Promise<string>, { noVerify }: RequestOptions = {}) {
  const sentWith = login.token()
  // The end of an earlier login says nothing of the present one.
  const onLoginExpired = () => login.token() === sentWith && login.goLoginPage()
  return (await openEnvelope(await body, { noVerify, onLoginExpired })) as ApiResponse<T>
}

// The token is part of the key, so that one user never receives the reply meant for the last.
const requestKey = (path: string, method: string, data: object) =>
  `${method} ${path} ${JSON.stringify(data)} ${login.token()}`

/** Sends once more what changes nothing, if the line breaks soon. Any reply counts, a refusal too. */
async function sendRead(http: HttpRequest): Promise<string> {
  const sentAt = performance.now()
  try {
    return await sendHttp(http)
  } catch (failure) {
    if (performance.now() - sentAt > LATEST_RETRY) throw failure
    await promiseTimeout(RETRY_DELAY)
    return sendHttp(http)
  }
}

function exchange(path: string, method: string, data: object, options: RequestOptions) {
  const isRead = dedupMethods.includes(method)
  const payload = isRead
    ? { url: withQuery(apiUrl(path), data) }
    : { url: apiUrl(path), body: JSON.stringify(data) }
  const send = isRead && !options.changes ? sendRead : sendHttp
  const body = send({ ...payload, method, headers: requestHeaders() }).catch(() => {
    throw { ...NETWORK_FAILURE }
  })
  return readReply(body, options)
}

/** Identical reads in flight share one request. Each caller gets its own copy of the reply. */
async function sharedExchange(path: string, method: string, data: object, options: RequestOptions) {
  const key = requestKey(path, method, data)
  let pending = pendingRequests.get(key)
  if (!pending) {
    pending = exchange(path, method, data, options).finally(() => {
      if (pendingRequests.get(key) === pending) pendingRequests.delete(key)
    })
    pendingRequests.set(key, pending)
  }
  return clone(await pending)
}

export const hasReadsInFlight = () => pendingRequests.size > 0

let changes = 0

/** How many calls that change something on the server have ended. */
export const changeCount = () => changes

/** Something has changed on the server. A read that is still out may show the state before, so later ones don't join it. */
export function countChange(): void {
  changes++
  pendingRequests.clear()
}

/** Resolves with the envelope; rejects with a text or a record with `msg` (see `errorText`). */
async function sendRequest<T>(path: string, method: string, data: object = {}, options: RequestOptions = {}) {
  if (path === REFUSED_PATH) throw '参数错误'
  if (!options.noAuth) requireLogin()
  const isRead = dedupMethods.includes(method)
  try {
    return (await (isRead ? sharedExchange : exchange)(path, method, data, options)) as ApiResponse<T>
  } finally {
    if (options.changes ?? !isRead) countChange()
  }
}

const operation =
  (method: string) =>
  <T = unknown>(path: string, data?: object, options?: RequestOptions) =>
    sendRequest<T>(path, method, data, options)

export const request = {
  options: operation('OPTIONS'),
  get: operation('GET'),
  post: operation('POST'),
  put: operation('PUT'),
  head: operation('HEAD'),
  delete: operation('DELETE'),
  trace: operation('TRACE'),
  connect: operation('CONNECT'),
}
