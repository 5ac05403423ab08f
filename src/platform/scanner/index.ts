import { showOverlay } from '../overlay'
import { pagePathIn } from './pagePath'

export interface ScanOptions {
  /** Reads striped codes only, and ignores a QR code beside them. */
  barcodesOnly?: boolean
  /** Offers no picture from the album. */
  cameraOnly?: boolean
}

export interface ScanResult {
  /** All that the code holds. */
  text: string
  /** For a code that points into the app: its page and query, not decoded, as "pages/x/y?code=1". */
  path?: string
}

/**
 * Opens the full-screen scanner and resolves with the first code read, or with null when the user cancels.
 * Rejects when they leave it after refusing the camera; the scanner has explained that already.
 */
export async function scanCode(options: ScanOptions = {}): Promise<ScanResult | null> {
  let refused = false
  const text = await showOverlay<string>(() => import('./ScannerView.vue'), {
    ...options,
    onRefusal: (isRefused: boolean) => (refused = isRefused),
  })
  if (text) return { text, path: pagePathIn(text) }
  if (refused) throw { msg: '未获得相机权限' }
  return null
}
