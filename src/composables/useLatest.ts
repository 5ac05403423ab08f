import { tryOnScopeDispose } from '@vueuse/core'
import { reactive, ref } from 'vue'

/**
 * Latest wins: of overlapping requests only the newest is heard. An outdated reply or failure is
 * dropped, and so is one that arrives after the component is gone, unless `outlives` is set.
 */
export function useLatest({ outlives = false } = {}) {
  const pending = ref(false)
  let newest = 0

  /** Applies the result and resolves true, or resolves false when it came too late. Rejects when the newest fails. */
  async function run<T>(work: Promise<T>, apply: (result: T) => unknown): Promise<boolean> {
    const turn = ++newest
    pending.value = true
    let result: T
    try {
      result = await work
    } catch (rejection) {
      if (turn !== newest) return false
      pending.value = false
      throw rejection
    }
    if (turn !== newest) return false
    pending.value = false
    await apply(result)
    return true
  }

  /** Drops whatever is in flight. */
  function cancel() {
    newest++
    pending.value = false
  }

  if (!outlives) tryOnScopeDispose(cancel)
  return reactive({ pending, run, cancel })
}
