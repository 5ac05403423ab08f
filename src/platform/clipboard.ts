import { isNative } from './shell'

/** For browsers that have no clipboard interface, or refuse it. */
function copyBySelection(text: string) {
  const field = Object.assign(document.createElement('textarea'), { value: text, readOnly: true })
  field.style.cssText = 'position:fixed;top:0;opacity:0'
  document.body.appendChild(field).select()
  const copied = document.execCommand('copy')
  field.remove()
  if (!copied) throw { msg: '复制失败' }
}

/** Rejects when the text did not reach the clipboard. */
export async function setClipboard(text: string): Promise<void> {
  if (isNative) return (await import('@capacitor/clipboard')).Clipboard.write({ string: text })
  try {
    await navigator.clipboard.writeText(text)
  } catch {
    copyBySelection(text)
  }
}
