import { computed, reactive, ref, type Ref } from 'vue'
import type { Preview } from './preview'

/** A field that follows the stored text until the shopper edits it. */
function prefilled(stored: () => string | undefined) {
  const typed = ref<string>()
  return computed({
    get: () => typed.value ?? String(stored() ?? ''),
    set: (text) => (typed.value = text),
  })
}

/** What the shopper writes besides the custom form: the contact person and the note. */
export const useEntries = (order: Ref<Preview>) =>
  reactive({
    contacts: prefilled(() => order.value.userInfo.real_name),
    contactsTel: prefilled(() => order.value.userInfo.record_pone),
    mark: '',
  })
