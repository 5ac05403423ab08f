import { ref } from 'vue'
import { exitApp } from '@/platform/lifecycle'
import { agreePrivacy, isPrivacyAgreed, refusePrivacy } from '@/services/consent'

const EXIT_DELAY = 200

/** A consent question in two steps: the first refusal asks again, the second ends the app. */
export function useConsentSteps(onAgreed: () => void) {
  const innerShow = ref(!isPrivacyAgreed())
  const secondStep = ref(false)

  function agree() {
    if (!innerShow.value) return
    agreePrivacy()
    secondStep.value = innerShow.value = false
    onAgreed()
  }

  function quit() {
    refusePrivacy()
    setTimeout(exitApp, EXIT_DELAY)
  }

  return {
    innerShow,
    secondStep,
    agree,
    refuse: () => (secondStep.value ? quit() : (secondStep.value = true)),
  }
}
