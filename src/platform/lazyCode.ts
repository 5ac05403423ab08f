import { promiseTimeout } from '@vueuse/core'
import { defineAsyncComponent, type AsyncComponentLoader, type Component } from 'vue'

/** After so many ms, a line that hangs counts as broken. */
const PATIENCE = 15_000

/** How `loadCode` rejects when the line is so slow, or hangs. */
export const TOO_SLOW = '加载超时'

/**
 * Safari never asks again for a script whose preload has failed, not even after a reload of the window, until the
 * file is fetched in another way. What has arrived comes from the cache.
 */
const fetchPreloads = () =>
  Promise.allSettled(
    Array.from(document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]'), ({ href }) =>
      fetch(href, { cache: 'force-cache' }).then((reply) => reply.text()),
    ),
  )

let recovery: Promise<unknown> = Promise.resolve()
// The bundler reports every import that fails.
addEventListener('vite:preloadError', () => (recovery = fetchPreloads()))

/** Loads a piece of the app's code with `import()`, and asks once more if it breaks off. */
export const loadCode = <Code>(load: () => Promise<Code>): Promise<Code> =>
  Promise.race([
    load().catch(() => recovery.then(load)),
    promiseTimeout(PATIENCE, true, TOO_SLOW) as Promise<never>,
  ])

/** A component whose code is loaded when it is first drawn. */
export const lazyComponent = <Part extends Component>(load: AsyncComponentLoader<Part>) =>
  defineAsyncComponent<Part>(() => loadCode(load))
