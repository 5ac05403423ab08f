import { shallowRef, watch } from 'vue'
import { loadAnew, type Prerequisite } from '@/composables/useAction'

/**
 * Which of a page's drawers is open. `drawer(name)` is bound to an edit drawer. `needs` is what shows the
 * edited record behind the drawers: when a save gets no answer, it tells what has become of it.
 */
export function useOneDrawer<Name extends string>(needs?: Prerequisite) {
  const shown = shallowRef<Name>()
  // A drawer opens on what is there. If a load has failed, its figures would stay away until the first save.
  watch(shown, (opened) => {
    if (opened && needs && !needs.ready && !needs.loading) loadAnew(needs, true)
  })
  const close = () => (shown.value = undefined)
  const drawer = (name: Name) => ({
    visible: shown.value === name,
    needs,
    // A drawer also asks for its end when an answer comes late. By then another one may be open.
    onCloseDrawer: () => shown.value === name && close(),
  })
  return { shown, close, drawer }
}
