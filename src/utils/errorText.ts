/** What the user hears of a failure that has no message of its own, such as a malformed reply. */
export const SYSTEM_ERROR = '系统错误'

/** A call that got no reply: the server may have done what it asked for. */
export const isUnanswered = (rejection: unknown): boolean =>
  rejection === SYSTEM_ERROR || (rejection as { status?: unknown } | null)?.status === 1

/** The message of a rejection, which is a text or a record with `msg`. */
export function errorText(rejection: unknown, fallback = SYSTEM_ERROR): string {
  const text = typeof rejection === 'string' ? rejection : (rejection as { msg?: unknown } | null)?.msg
  return typeof text === 'string' && text ? text : fallback
}
