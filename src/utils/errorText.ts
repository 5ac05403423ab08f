/** The message of a rejection, which is a text or a record with `msg`. */
export function errorText(rejection: unknown, fallback = '系统错误'): string {
  const text = typeof rejection === 'string' ? rejection : (rejection as { msg?: unknown } | null)?.msg
  return typeof text === 'string' && text ? text : fallback
}
