import { shallowRef } from 'vue'

/** Which of a page's drawers is open. `drawer(name)` is bound to an edit drawer. */
export function useOneDrawer<Name extends string>() {
  const shown = shallowRef<Name>()
  const close = () => (shown.value = undefined)
  const drawer = (name: Name) => ({ visible: shown.value === name, onCloseDrawer: close })
  return { shown, close, drawer }
}
