import { ref } from 'vue'
import { showLoading } from '@/platform/feedback'
import { Tips } from '@/services/tips'
import { failureHandler, type FailureOptions } from './loadOptions'

/** A load that a write rests on: a resource, a paged list, or anything of their shape. */
export interface Prerequisite {
  /** Its newest load has succeeded. */
  readonly ready: boolean
  readonly loading: boolean
  reload(): unknown
  /** Loads anew all that has been read, where `reload` would start a long list again from its first page. */
  renew?(isAsked?: boolean): unknown
  /** Brings news of what is there. If that was ready, a failure changes nothing and says nothing. */
  refresh?(): unknown
}

/** Brings all of it up to date. If a tap has asked for that, the user hears of a failure. */
export const loadAnew = (load: Prerequisite, isAsked?: boolean) =>
  load.renew ? load.renew(isAsked) : load.reload()

export interface ActionOptions extends FailureOptions {
  /** Cover the page with this text while the action runs. */
  loading?: string
  /** The action sends nothing until these are ready. A call before that says so, and retries a failed load. */
  needs?: Prerequisite | Prerequisite[]
}

export interface Action<Args extends unknown[]> {
  (...args: Args): Promise<void>
  readonly busy: boolean
  /** Something that it `needs` is loading or has failed. */
  readonly blocked: boolean
}

/**
 * One at a time: the returned function ignores calls while the work runs. It serves taps that load, open or
 * share something. Whatever changes something on the server is a `useWrite`.
 */
export function useAction<Args extends unknown[]>(
  work: (...args: Args) => unknown,
  { loading, needs = [], ...options }: ActionOptions = {},
): Action<Args> {
  const busy = ref(false)

  const unready = () => [needs].flat().filter((load) => !load.ready)

  function holdBack() {
    for (const load of unready()) if (!load.loading) loadAnew(load, true)
    void Tips('正在加载中')
  }

  async function run(...args: Args) {
    if (busy.value) return
    if (unready().length) return holdBack()
    busy.value = true
    const closeLoading = loading ? showLoading(loading, { mask: true }) : () => {}
    try {
      await work(...args)
    } catch (rejection) {
      closeLoading()
      await failureHandler(options)(rejection)
    } finally {
      closeLoading()
      busy.value = false
    }
  }

  return Object.defineProperties(run, {
    busy: { get: () => busy.value },
    blocked: { get: () => unready().length > 0 },
  }) as Action<Args>
}
