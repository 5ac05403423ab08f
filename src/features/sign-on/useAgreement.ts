import { reactive, ref } from 'vue'
import { passes } from '@/services/checks'

export type Agreement = ReturnType<typeof useAgreement>

/** The tick under a sign-on form; `AgreementLine` draws it. */
export function useAgreement() {
  const protocol = ref(false)
  const inAnimation = ref(false)

  /** Whether the box is ticked. If not, it says so and shakes the box. */
  function check(): boolean {
    inAnimation.value = !protocol.value
    return passes([protocol.value, '请先阅读并同意协议'])
  }

  return reactive({
    protocol,
    inAnimation,
    check,
    toggle: () => (protocol.value = !protocol.value),
    endShake: () => (inAnimation.value = false),
  })
}
