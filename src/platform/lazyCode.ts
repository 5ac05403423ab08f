import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'

/** After so many ms, a line that hangs is waited for no longer. */
export const PATIENCE = 15_000

/** Rejects when the work takes longer. */
export const inTime = <Result>(work: Promise<Result>): Promise<Result> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(reject, PATIENCE, 'Timeout')
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })

/**
 * Safari never asks again for a script whose preload has failed, not even after a reload of the window, until the
 * file is fetched in another way. What has arrived comes from the cache.
 */
function fetchPreloads() {
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]')
  const files = Array.from(links, ({ href }) =>
    fetch(href, { cache: 'force-cache' }).then((reply) => reply.text()),
  )
  return inTime(Promise.allSettled(files)).catch(() => {})
}

let recovery: Promise<unknown> = Promise.resolve()
// The bundler reports every import that fails.
addEventListener('vite:preloadError', () => (recovery = fetchPreloads()))

/** Loads a piece of the app's code with `import()`, and asks once more if it breaks off. */
export const loadCode = <Code>(load: () => Promise<Code>): Promise<Code> =>
  load().catch(() => recovery.then(load))

/** How often, and after how many ms each, a part of a page asks again once the line has been down. */
const TRIES = 20
const PAUSE = 3000

/** A component whose code is loaded when it is first drawn. */
export const lazyComponent = <Part extends Component>(load: AsyncComponentLoader<Part>) =>
  defineAsyncComponent<Part>({
    loader: () => loadCode(load),
    onError: (_failure, retry, fail, tries) => (tries < TRIES ? setTimeout(retry, PAUSE) : fail()),
  })
