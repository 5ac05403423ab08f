import { splitAddress, type Query } from './query'
import { isNative, shell } from './shell'

/** The page and query that a link names, after its "#" or as its own path. */
function readLink(link: string): { path: string; query: Query } {
  const { pathname, search, hash } = new URL(link)
  const outer = splitAddress(pathname + search)
  if (!hash.startsWith('#/')) return outer
  const inner = splitAddress(hash.slice(1))
  return { path: inner.path, query: { ...outer.query, ...inner.query } }
}

let entry = readLink(location.href)

/** The link that the app was last entered with. */
export const getEnterOptions = () => entry

/** Takes the address, after the user has changed it, as the new entry link. */
export function enterByAddress(): void {
  entry = readLink(location.href)
}

/** The providers' apps come back through schemes of their own, and WeChat through a path of its own. */
const isEntryLink = (link: string) =>
  link.startsWith('https://') && /^\/($|pages\/)/.test(readLink(link).path)

/** Calls back when a link opens the phone app or brings it to the front. */
export async function onAppLink(listener: () => void): Promise<void> {
  if (!isNative) return
  const { App } = await import('@capacitor/app')
  await App.addListener('appUrlOpen', ({ url }) => {
    if (!isEntryLink(url)) return
    entry = readLink(url)
    listener()
  })
}

export function onAppForeground(listener: () => void): void {
  document.addEventListener('visibilitychange', () => document.hidden || listener())
}

/** The shell, or the page that hosts the app, asks through an event for the top page to be shared. */
export function onShareRequest(listener: () => void): void {
  addEventListener('shopShare', listener)
}

export function onAppExit(listener: () => void): void {
  addEventListener('pagehide', listener)
}

export function onUncaughtError(listener: (error: unknown) => void): void {
  addEventListener('error', (event) => listener(event.error ?? event.message))
}

export function onUnhandledRejection(listener: (reason: unknown) => void): void {
  addEventListener('unhandledrejection', (event) => listener(event.reason ?? event))
}

/** iOS lets no app end itself, so there the screen stays as it is. */
export async function exitApp(): Promise<void> {
  if (shell === 'android') await (await import('@capacitor/app')).App.exitApp()
  if (isNative) return
  // A browser closes only a tab that has no history.
  window.close()
  location.replace('about:blank')
}

/** Starts the app anew, at its entry page. */
export function restartApp(): void {
  history.replaceState(null, '', location.pathname)
  location.reload()
}

export async function lockOrientation(orientation: 'portrait-primary'): Promise<void> {
  if (!isNative) return
  const { ScreenOrientation } = await import('@capacitor/screen-orientation')
  await ScreenOrientation.lock({ orientation })
}
