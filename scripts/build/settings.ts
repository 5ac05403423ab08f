const LOOPBACK = /^(localhost|127(\.\d{1,3}){3}|\[::1\])$/

function checkedAddress(name: string, value: string, secure: string, plain: string): URL {
  if (!URL.canParse(value)) throw new Error(`${name} is not an address: "${value}".`)
  const url = new URL(value)
  if (url.protocol !== secure && !(url.protocol === plain && LOOPBACK.test(url.hostname))) {
    throw new Error(`${name} must begin with ${secure}// (${plain}// is for loopback only): "${value}".`)
  }
  return url
}

/** Stops a build whose server addresses are missing, malformed or unencrypted. */
export function checkSettings(env: Record<string, string | undefined>): void {
  const { VITE_SERVER_ORIGIN: origin, VITE_SOCKET_URL: socket } = env
  if (!origin) {
    throw new Error('VITE_SERVER_ORIGIN is not set. Give it the shop server, as .env.example shows.')
  }
  const url = checkedAddress('VITE_SERVER_ORIGIN', origin, 'https:', 'http:')
  if (url.href !== `${url.origin}/`) {
    throw new Error(`VITE_SERVER_ORIGIN must be a scheme and a host, nothing more: "${origin}".`)
  }
  if (socket) checkedAddress('VITE_SOCKET_URL', socket, 'wss:', 'ws:')
}
