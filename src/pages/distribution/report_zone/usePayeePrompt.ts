import { reactive, ref } from 'vue'
import { canEdit, loadPayee, usePayeeForm } from '@/features/report/payee'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { usePage } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'

const PROMPT_DELAY = 500

/** The store's own contact, and the dialog that asks once for a missing one. */
export function usePayeePrompt(onSaved: () => unknown) {
  const page = usePage()
  const timers = useTimers()
  const payeeShow = ref(false)
  let payeePrompted = false

  const payee = useResource(loadPayee, {
    silent: true,
    immediate: false,
    onLoaded(contact) {
      if (payeePrompted || !canEdit(contact) || contact.wechat || contact.wechat_qrcode_url) return
      payeePrompted = true
      timers.after(PROMPT_DELAY, () => page.isOnTop && openPayee())
    },
  })

  const entries = reactive({ wechat: '', wechat_qrcode_url: '' })
  const form = usePayeeForm(() => entries, {
    trims: true,
    needs: payee,
    onSaved(saved) {
      payeeShow.value = false
      payee.data = { can_edit: 1, ...saved }
      onSaved()
    },
    onError: (rejection) => toastFailure(rejection, '保存失败'),
  })

  function openPayee() {
    if (payeeShow.value) return
    const { wechat = '', wechat_qrcode_url = '' } = payee.data ?? {}
    Object.assign(entries, { wechat, wechat_qrcode_url })
    payeeShow.value = true
  }

  return reactive({ payee, entries, form, payeeShow, openPayee })
}
