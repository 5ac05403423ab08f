import { reactive } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import { getReportPayee, saveReportPayee, type PayeeContact, type PayeeFields } from '@/api/report'
import type { ActionOptions } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { Tips } from '@/services/tips'
import { pickAndUploadImages } from '@/services/upload'
import { toNumber } from '@/utils/values'

export const WHERE_THE_CODE_IS = '微信 → 我 → 二维码名片 → 右上「···」→ 保存图片'

type Payee = PayeeContact & PayeeFields

/** The contact that a store leaves for its lower stores. */
export async function loadPayee(): Promise<Payee> {
  const payee = recordOrNull((await getReportPayee()).data)
  return { ...payee, wechat: String(payee?.wechat ?? ''), wechat_qrcode_url: payee?.wechat_qrcode_url || '' }
}

export const canEdit = (payee?: PayeeContact): boolean => toNumber(payee?.can_edit) === 1

interface PayeeFormOptions extends ActionOptions {
  /** Sends the phone number without the spaces around it. */
  trims?: boolean
  onSaved?: (saved: PayeeFields) => void
}

/** Changes and saves the payee's phone number and friend code. */
export function usePayeeForm(
  entries: () => PayeeFields | undefined,
  { trims, onSaved, ...options }: PayeeFormOptions,
) {
  async function chooseQr() {
    const [wechat_qrcode_url] = await pickAndUploadImages()
    const form = entries()
    if (form && wechat_qrcode_url) Object.assign(form, { wechat_qrcode_url })
  }

  const save = useWrite(
    async () => {
      const { wechat = '', wechat_qrcode_url = '' } = entries() ?? {}
      const fields = { wechat: trims ? wechat.trim() : wechat, wechat_qrcode_url }
      if (!fields.wechat && !fields.wechat_qrcode_url) return void Tips('手机号和微信好友码至少填一项')
      const { msg } = await saveReportPayee(fields)
      void Tips(msg || '已保存')
      onSaved?.(fields)
    },
    { record: 'payee', loading: '保存中', ...options },
  )

  return reactive({ chooseQr, save })
}

export type PayeeForm = ReturnType<typeof usePayeeForm>
