import { decodeOnce } from '@/platform/query'
import type { ScanResult } from '@/platform/scanner'

const KEY = 'code='

/** What follows the first "code=", up to the next "&". */
const codeValue = (text: string) => /code=([^&]*)/.exec(text)?.[1] ?? ''

/** The entry page: the code in the page path, else the one in the text, else the whole text. */
export function entryCodeOf({ text, path = '' }: ScanResult): string {
  return codeValue(decodeOnce(path)) || (text.includes(KEY) ? codeValue(text) : text)
}

/** The store workbench and the courier's home: a page path decides alone, further parameters included. */
export function workbenchCodeOf({ text, path }: ScanResult): string {
  return path ? (decodeOnce(path).split(KEY)[1] ?? '') : text
}

/** A red packet's voucher: the code in the text, else the whole text. */
export function redPacketCodeOf({ text }: ScanResult): string {
  const value = /code=([^&]+)/.exec(text)?.[1]
  return value ? decodeOnce(value) : text.trim()
}
