import { reactive, ref } from 'vue'
import { useAction, type ActionOptions } from '@/composables/useAction'

interface Texts {
  title: string
  content: string
  confirmText: string
}

/**
 * A question about one order, for `<TuiModal v-bind="modal" />`. Confirming sends once; the dialog stays
 * open until `send` calls `close`, so a refusal can be tried again.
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

  // A late reply leaves alone the question about another order.
  const confirm = useAction(
    (order: Order) => send(order, () => order.id === asked?.id && (show.value = false)),
    options,
  )

  function onClick({ index }: { index: number }) {
    if (index && asked) void confirm(asked)
    else show.value = false
  }

  return { ask, modal: reactive({ ...texts, show, maskClosable: false, onClick }) }
}
