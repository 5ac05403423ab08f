import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { applyAsPromoter, getPromoterApplyInfo, type PromoterApplication } from '@/api/partners/applications'
import { applicationChecks, textsOf } from '@/features/application/form'
import { filedId } from '@/features/application/review'
import { useSmsCode } from '@/features/sign-on/useSmsCode'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { openPage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'

/** The form with which a shopper applies to become a distributor. */
export function usePromoterApplication() {
  const page = usePage()
  let id: Id = 0

  const form = reactive<PromoterApplication>({ nickname: '', uid: '', phone: '', code: '', real_name: '' })
  const isSelect = ref(false)
  const isSelectStar = computed(() => Object.values(form).every(Boolean))
  const sms = useSmsCode({ phone: () => form.phone, type: 'agent' })

  const info = useResource(() => getPromoterApplyInfo().then(recordOf), {
    onLoaded({ user }) {
      const applicant = recordOrNull(user) ?? {}
      id = applicant.id || 0
      Object.assign(form, textsOf(applicant, ['nickname', 'phone', 'real_name']), {
        uid: applicant.uid ?? '',
      })
    },
  })
  const explanation = () => recordOrNull(info.data?.agreement)?.content ?? ''

  const submitSupply = useAction(async () => {
    if (!passes(...applicationChecks(isSelectStar.value, isSelect.value))) return
    const { data } = await applyAsPromoter(id, { ...form })
    // The form stays beneath the status; sent again, it must change this application.
    id = filedId(data) || id
    if (page.isOnTop) openPage('/pages/merchant/agent/state', { id })
  })

  return { info, form, sms, isSelect, isSelectStar, explanation, submitSupply }
}
