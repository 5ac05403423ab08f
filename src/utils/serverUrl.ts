import { $config } from './config'

const origin = $config.HTTP_REQUEST_URL
const scheme = origin.slice(0, origin.indexOf('//'))
const plainOrigin = origin.replace(scheme, 'http:')

/**
 * The address of a file that the server names: a path gets the server's origin in front, and so does
 * an "http://" address on the server itself, so that a secure app can load it. Any other stays as it is.
 */
export function serverUrl(address: string | null | undefined): string {
  // The server may write a missing picture as `[]`.
  if (!address || typeof address !== 'string') return ''
  if (address.startsWith('//')) return scheme + address
  if (address.startsWith('/')) return origin + address
  return address.startsWith(`${plainOrigin}/`) ? origin + address.slice(plainOrigin.length) : address
}

/** The address of a picture that is to be downloaded or measured: on any host it takes the server's scheme. */
export const setDomain = (address: string | null | undefined): string =>
  serverUrl(address).replace(/^http:/, scheme)

/** One of the pictures that the server keeps for the app's screens: `staticImage('noOrder.gif')`. */
export const staticImage = (name: string): string => `${origin}/statics/images/${name}`

/** A picture of the server's as a style's `url()`, quoted so that no address can break out of it. */
export const cssPicture = (address: string | undefined): string | undefined =>
  address ? `url(${JSON.stringify(serverUrl(address))})` : undefined
