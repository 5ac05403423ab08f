import { strFromU8, unzlibSync } from 'fflate'

/** Unpacks the `data` of a packed reply: zlib bytes written in base64. */
export function inflateData(packed: string): string {
  return strFromU8(unzlibSync(Uint8Array.from(atob(packed), (byte) => byte.charCodeAt(0))))
}
