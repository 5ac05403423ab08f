import { reactive, ref } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import { getReportPayee, saveReportPayee, type PayeeContact, type PayeeFields } from '@/api/report'
import { useAction, type ActionOptions } from '@/composables/useAction'
import { Tips } from '@/services/tips'
import { pickAndUploadImages } from '@/services/upload'
import { toNumber } from '@/utils/values'

export const WHERE_THE_CODE_IS = '微信 → 我 → 二维码名片 → 右上「···」→ 保存图片'

/** The contact that a store leaves for its lower stores. */
export const loadPayee = async (): Promise<PayeeContact> => recordOrNull((await getReportPayee()).data) ?? {}

export const canEdit = (payee?: PayeeContact): boolean => toNumber(payee?.can_edit) === 1

interface PayeeFormOptions extends ActionOptions {
  /** Sends the phone number without the spaces around it. */
  trims?: boolean
  onSaved?: (saved: PayeeFields) => void
}

/** The payee's phone number and friend code while they are edited. */
export function usePayeeForm({ trims, onSaved, ...options }: PayeeFormOptions = {}) {
  const wechat = ref('')
  const qrcode = ref('')

  function fill(payee?: PayeeContact) {
    wechat.value = String(payee?.wechat ?? '')
    qrcode.value = payee?.wechat_qrcode_url || ''
  }

  async function chooseQr() {
    const [uploaded] = await pickAndUploadImages()
    if (uploaded) qrcode.value = uploaded
  }

  const save = useAction(async () => {
    const fields = { wechat: trims ? wechat.value.trim() : wechat.value, wechat_qrcode_url: qrcode.value }
    if (!fields.wechat && !fields.wechat_qrcode_url) return void Tips('手机号和微信好友码至少填一项')
    const { msg } = await saveReportPayee(fields)
    void Tips(msg || '已保存')
    onSaved?.(fields)
  }, options)

  return reactive({ wechat, qrcode, fill, chooseQr, save })
}

export type PayeeForm = ReturnType<typeof usePayeeForm>
