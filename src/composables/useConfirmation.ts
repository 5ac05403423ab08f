import { computed, reactive, ref, shallowRef } from 'vue'
import { useWrite, type WriteOptions } from './useWrite'

interface Texts {
  title: string
  content: string
  confirmText?: string
}

/**
 * A question whose dialog stays open until the write has succeeded, so that a refusal can be tried again.
 * Draw it with `<TuiModal v-bind="modal" />`. `send` calls `close`, and may do so at once. Without an answer
 * the dialog closes: what it asks about may have changed. A question that ends with the tap needs only
 * `await showModal(…)` inside the write.
 */
export function useConfirmation<Subject>(
  texts: Texts | ((subject: Subject) => Texts),
  send: (subject: Subject, close: () => void) => unknown,
  { record, ...options }: Omit<WriteOptions<[Subject]>, 'onUnclear'> = {},
) {
  const show = ref(false)
  const asked = shallowRef<{ subject: Subject; texts: Texts }>()
  const close = () => (show.value = false)

  function ask(subject: Subject) {
    asked.value = { subject, texts: typeof texts === 'function' ? texts(subject) : texts }
    show.value = true
  }

  const confirm = useWrite(() => asked.value && send(asked.value.subject, close), {
    ...options,
    record: () => (typeof record === 'function' ? asked.value && record(asked.value.subject) : record),
    onUnclear: close,
  })

  function onClick({ index }: { index: number }) {
    if (!index) close()
    else if (show.value) void confirm()
  }

  const wording = (field: keyof Texts) => () => asked.value?.texts[field]
  const modal = reactive({
    title: computed(wording('title')),
    content: computed(wording('content')),
    confirmText: computed(wording('confirmText')),
    show,
    maskClosable: false,
    onClick,
  })
  return { ask, modal }
}
