import { $config } from './config'

const origin = $config.HTTP_REQUEST_URL
const scheme = origin.slice(0, origin.indexOf('//'))

/**
 * The address of a file that the server names. A path gets the server's origin in front, and an "http://"
 * address on any host the server's scheme, as phones load nothing without encryption.
 */
export function serverUrl(address: string | null | undefined): string {
  // The server may write a missing picture as `[]`.
  if (!address || typeof address !== 'string') return ''
  if (address.startsWith('//')) return scheme + address
  return address.startsWith('/') ? origin + address : address.replace(/^http:/i, scheme)
}

/** One of the pictures that the server keeps for the app's screens: `staticImage('noOrder.gif')`. */
export const staticImage = (name: string): string => `${origin}/statics/images/${name}`

/** A picture of the server's as a style's `url()`, quoted so that no address can break out of it. */
export const cssPicture = (address: string | undefined): string | undefined =>
  address ? `url(${JSON.stringify(serverUrl(address))})` : undefined
