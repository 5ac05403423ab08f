import { showModal } from '@/platform/feedback'
import { storage } from '@/platform/storage'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { isOn, isPlainObject } from '@/utils/values'
import type { ApiResponse } from './types'

export const NOT_SIGNED_IN = '未登录'
const LOGIN_EXPIRED = [410000, 410001, 410002]
const NOTICE = 410010
const AUTH_NOTICE = 410020
const REFUSED = 403

let suspensionShown = false

function parsed(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

async function unpacked(data: unknown): Promise<unknown> {
  try {
    const { inflateData } = await import('./inflateData')
    return parsed(inflateData(String(data)))
  } catch {
    throw SYSTEM_ERROR
  }
}

const showNotice = (title: string, content: string) =>
  showModal({ title, content, showCancel: false, confirmText: '我知道了' })

async function announceSuspension(message: string) {
  if (suspensionShown) return
  suspensionShown = true
  await showNotice('站点暂停服务', message || '该站点已暂停服务，请联系平台')
  suspensionShown = false
}

/** Turns a reply's body into its envelope, or throws the rejection that its status stands for. */
export async function openEnvelope(
  body: string,
  { noVerify, onLoginExpired }: { noVerify?: boolean; onLoginExpired: () => void },
): Promise<ApiResponse> {
  const record = parsed(body)
  if (!isPlainObject(record)) throw SYSTEM_ERROR
  const reply = record as Partial<ApiResponse> as ApiResponse
  if (reply.gzde === 1 && typeof reply.data === 'string' && reply.data)
    reply.data = await unpacked(reply.data)

  if (isPlainObject(reply.data) && isOn(reply.data.saas_stopped)) {
    void announceSuspension(reply.msg)
    throw reply
  }

  const status = Number(reply.status)
  if (noVerify || status === 200) return reply

  // An expired login is recognised by the number alone; written as text it is an ordinary error.
  if (LOGIN_EXPIRED.includes(reply.status)) onLoginExpired()
  else if (status === NOTICE || status === AUTH_NOTICE) void showNotice('提示', reply.msg)
  else if (status !== REFUSED) throw reply.msg || SYSTEM_ERROR

  if (status === AUTH_NOTICE) storage.set('authIng', true)
  throw reply
}

/** True for the rejection of a call that lacked a valid login. The client has already dealt with it. */
export const isLoginRejection = (rejection: unknown): boolean =>
  isPlainObject(rejection) &&
  (rejection.msg === NOT_SIGNED_IN || LOGIN_EXPIRED.includes(rejection.status as number))
