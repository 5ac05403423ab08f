import { $config } from './config'

const origin = $config.HTTP_REQUEST_URL

/**
 * The address of a file that the server names: a path gets the server's origin in front,
 * and an "http://" address takes the origin's scheme, so that a secure app can load it.
 */
export function serverUrl(address: string | null | undefined): string {
  // The server may write a missing picture as `[]`.
  if (!address || typeof address !== 'string') return ''
  const scheme = origin.slice(0, origin.indexOf('//'))
  if (address.startsWith('//')) return scheme + address
  if (address.startsWith('/')) return origin + address
  return address.replace(/^http:/, scheme)
}

/** One of the pictures that the server keeps for the app's screens: `staticImage('noOrder.gif')`. */
export const staticImage = (name: string): string => `${origin}/statics/images/${name}`

/** A picture of the server's as a style's `url()`, quoted so that no address can break out of it. */
export const cssPicture = (address: string | undefined): string | undefined =>
  address ? `url(${JSON.stringify(serverUrl(address))})` : undefined
