import { promiseTimeout } from '@vueuse/core'

/** After so many ms, a line that hangs counts as broken. */
const PATIENCE = 10_000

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
// The bundler reports every import that fails, so what a page opens loads at the next tap.
addEventListener('vite:preloadError', () => (recovery = fetchPreloads()))

/** Asks once more for a piece of the app's code that did not load. */
export const loadAgain = <Code>(load: () => Promise<Code>): Promise<Code> =>
  Promise.race([recovery.then(load), promiseTimeout(PATIENCE, true) as Promise<never>])
