import { computed, reactive, toValue, type MaybeRefOrGetter } from 'vue'
import { CAPTCHA_TYPE, getVerifyKey, sendVerifyCode, type SmsType } from '@/api/account/signOn'
import { recordOf } from '@/api/client/reply'
import { useWrite } from '@/composables/useWrite'
import { passes } from '@/services/checks'
import { Tips, toastFailure } from '@/services/tips'
import { codeCountdown } from './codeCountdown'
import { phoneChecks } from './phoneChecks'

interface SmsCodeOptions {
  phone: MaybeRefOrGetter<string>
  type: MaybeRefOrGetter<SmsType>
  /** Whether a code may be asked for; it tells the user why not. By default the phone must be a mobile number. */
  check?: () => boolean
  /** Say nothing when the key cannot be had. */
  silentKeyFailure?: boolean
}

export type SmsCode = ReturnType<typeof useSmsCode>

/** Asking for an SMS code: checks, captcha, key, request, countdown. `SmsCodeButton` draws and starts it. */
export function useSmsCode({
  phone,
  type,
  check = () => passes(...phoneChecks(toValue(phone))),
  silentKeyFailure,
}: SmsCodeOptions) {
  const { text, disabled, sendCode, reset } = codeCountdown()

  const send = useWrite(async (captchaVerification: string) => {
    const issued = await getVerifyKey()
      .then(recordOf)
      .catch((rejection) => (silentKeyFailure ? undefined : toastFailure(rejection)))
    // The form could be edited while the key was on its way.
    if (!issued || !check()) return
    const { msg } = await sendVerifyCode({
      phone: toValue(phone),
      type: toValue(type),
      key: issued.key,
      captchaType: CAPTCHA_TYPE,
      captchaVerification,
    })
    Tips(msg)
    sendCode()
  })

  return reactive({ text, disabled: computed(() => disabled.value || send.busy), check, send, reset })
}
