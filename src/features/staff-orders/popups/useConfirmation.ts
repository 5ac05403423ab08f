import { reactive, ref } from 'vue'
import type { ActionOptions } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { isUnanswered } from '@/utils/errorText'

interface Texts {
  title: string
  content: string
  confirmText: string
}

/**
 * A question about one order, for `<TuiModal v-bind="modal" />`. The dialog stays open until `send` calls
 * `close`, so a refusal can be tried again. Without an answer it closes: the order may have changed.
 */
export function useConfirmation<Order extends { id: number }>(
  texts: Texts,
  send: (order: Order, close: () => void) => Promise<unknown>,
  options?: ActionOptions,
) {
  const show = ref(false)
  let asked: Order | undefined

  function ask(order: Order) {
    asked = order
    show.value = true
  }

  const close = () => (show.value = false)
  const confirm = useWrite(
    (order: Order) =>
      send(order, close).catch((rejection) => {
        if (isUnanswered(rejection)) close()
        throw rejection
      }),
    { record: ({ id }) => `order/${id}`, ...options },
  )

  function onClick({ index }: { index: number }) {
    if (!index) close()
    else if (asked && show.value) void confirm(asked)
  }

  return { ask, modal: reactive({ ...texts, show, maskClosable: false, onClick }) }
}
