import { tryOnScopeDispose } from '@vueuse/core'
import type { EventHub, Listener } from '@/utils/event_hub'

/** Listens on `globalBus` or `$eventHub` for as long as the component lives. */
export function useEvent<Events, Name extends keyof Events>(
  hub: EventHub<Events>,
  name: Name,
  listener: Listener<Events[Name]>,
): void {
  hub.$on(name, listener)
  tryOnScopeDispose(() => hub.$off(name, listener))
}
