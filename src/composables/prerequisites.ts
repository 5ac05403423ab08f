import { computed, reactive } from 'vue'
import type { Prerequisite } from './useAction'
import type { Resource } from './useResource'

// What the `needs` of a write may be, when neither a resource nor a list says it by itself.

/** For a write that waits for nothing, but must load its effect anew when no answer came. A refusal calls `refresh`. */
export const alwaysReady = (reload: () => unknown, refresh = reload): Prerequisite => ({
  ready: true,
  loading: false,
  reload,
  refresh,
})

/** For a choice among options, or a value that stays: what is on screen will do, even while it is fetched again. */
export const onceLoaded = (options: Resource<unknown>): Prerequisite =>
  reactive({
    ready: computed(() => options.data !== undefined),
    loading: computed(() => options.loading),
    reload: options.reload,
  })
