import { NETWORK_TIMEOUT } from './network'
import { isNative } from './shell'

interface FileUpload {
  url: string
  headers: Record<string, string>
  /** The form field of the file. */
  name: string
  file: File
  /** Further form fields. */
  fields?: Record<string, string | number>
}

interface UploadResponse {
  statusCode: number
  body: string
}

const SHELL_TIMEOUTS = { connectTimeout: NETWORK_TIMEOUT, readTimeout: NETWORK_TIMEOUT }

/** True for the address of a file that is already on the device: picked, drawn, downloaded or packaged. */
const isLocalFile = (address: string): boolean =>
  /^(blob|data):/.test(address) || new URL(address, location.href).host === location.host

export const dataUrlOf = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result))
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(blob)
  })

async function fetchInTime(url: string, init?: RequestInit) {
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), NETWORK_TIMEOUT)
  try {
    const response = await fetch(url, { ...init, signal: abort.signal })
    return { statusCode: response.status, blob: await response.blob() }
  } finally {
    clearTimeout(timer)
  }
}

async function fetchThroughShell(url: string) {
  const { CapacitorHttp } = await import('@capacitor/core')
  const { status, headers, data } = await CapacitorHttp.get({ url, responseType: 'blob', ...SHELL_TIMEOUTS })
  const type = Object.entries(headers).find(([name]) => /^content-type$/i.test(name))?.[1]
  // The shell sends a file as base64, but an error page as plain text.
  const bytes = status === 200 ? [Uint8Array.from(atob(data), (char) => char.charCodeAt(0))] : []
  return { statusCode: status, blob: new Blob(bytes, { type }) }
}

function fetchFile(address: string) {
  if (isLocalFile(address)) return fetchInTime(address)
  // A copy cached for an <img> may lack the cross-origin headers that reading it needs.
  return isNative ? fetchThroughShell(address) : fetchInTime(address, { cache: 'no-cache' })
}

/** The content of a local or remote file. Rejects unless it arrives with status 200. */
export async function readFile(address: string): Promise<Blob> {
  if (!address) throw new Error('No file address')
  const { statusCode, blob } = await fetchFile(address)
  if (statusCode !== 200) throw new Error(`HTTP ${statusCode} for ${address}`)
  return blob
}

/** Resolves whatever the HTTP status; `tempFilePath` is empty unless it is 200. Rejects without a reply. */
export async function downloadFile(url: string): Promise<{ statusCode: number; tempFilePath: string }> {
  if (!url) throw new Error('No file address')
  const { statusCode, blob } = await fetchFile(url)
  return { statusCode, tempFilePath: statusCode === 200 ? URL.createObjectURL(blob) : '' }
}

/** The iOS shell sends only fields that are texts. */
const asTexts = (fields: FileUpload['fields'] = {}) =>
  Object.entries(fields).map(([key, value]) => ({ key, value: String(value) }))

async function uploadFromBrowser({ url, headers, name, file, fields }: FileUpload): Promise<UploadResponse> {
  const body = new FormData()
  for (const { key, value } of asTexts(fields)) body.append(key, value)
  body.append(name, file)
  const { statusCode, blob } = await fetchInTime(url, { method: 'POST', headers, body })
  return { statusCode, body: await blob.text() }
}

async function uploadFromShell({ url, headers, name, file, fields }: FileUpload): Promise<UploadResponse> {
  const { CapacitorHttp } = await import('@capacitor/core')
  const [, value] = (await dataUrlOf(file)).split(',')
  const contentType = file.type || 'application/octet-stream'
  const { status, data } = await CapacitorHttp.post({
    url,
    headers: { ...headers, 'Content-Type': `multipart/form-data; boundary=helan${Date.now()}` },
    dataType: 'formData',
    data: [
      ...asTexts(fields).map((field) => ({ type: 'string', ...field })),
      { type: 'base64File', key: name, value, contentType, fileName: file.name },
    ],
    responseType: 'text',
    ...SHELL_TIMEOUTS,
  })
  return { statusCode: status, body: typeof data === 'string' ? data : JSON.stringify(data) }
}

/** Posts a file as a multipart form and resolves whatever the HTTP status. Pass no content type. */
export const uploadFile = isNative ? uploadFromShell : uploadFromBrowser
