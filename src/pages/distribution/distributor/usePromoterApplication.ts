/*
 * Loads a shopper's application into an editable form, verifies the phone by a text message code
 * and submits the entries. The load also brings the application's id and the text of the
 * agreement, which are kept beside the form. A submission passes the local checks first, then
 * stores the id it was filed under and leads on to the status page.
 */
import { computed, ref } from 'vue'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { applyAsPromoter, getPromoterApplyInfo, type PromoterApplication } from '@/api/partners/applications'
import { applicationChecks, textsOf } from '@/features/application/form'
import { filedId } from '@/features/application/review'
import { useSmsCode } from '@/features/sign-on/useSmsCode'
import { useEditForm } from '@/composables/useEditForm'
import { useWrite } from '@/composables/useWrite'
import { openPage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { hintIfUnanswered, Tips } from '@/services/tips'

/** The form with which a shopper applies to become a distributor. */
export function usePromoterApplication() {
  const page = usePage()
  // Neither this nor `explanation` is reactive. The latter is handed out through a function, so
  // callers get its value at the time of the call.
  let id: Id = 0
  let explanation = ''

  const form = useEditForm<PromoterApplication>(async () => {
    const { user, agreement } = recordOf(await getPromoterApplyInfo())
    const applicant = recordOrNull(user) ?? {}
    id = applicant.id || 0
    explanation = recordOrNull(agreement)?.content ?? ''
    return { ...textsOf(applicant, ['nickname', 'phone', 'real_name']), uid: applicant.uid ?? '', code: '' }
  })
  const isSelect = ref(false)
  // True only when every entry is filled, including `uid` and the code, which starts empty. Before
  // the load there is no data and the answer is false.
  const isSelectStar = computed(() => form.data !== undefined && Object.values(form.data).every(Boolean))
  // The phone is passed as a function, so an edited number is the one used.
  const sms = useSmsCode({ phone: () => form.data?.phone ?? '', type: 'agent' })

  const submitSupply = useWrite(
    async (entries: PromoterApplication) => {
      if (!passes(...applicationChecks(isSelectStar.value, isSelect.value))) return
      const { data } = await applyAsPromoter(id, { ...entries })
      // The form stays beneath the status; sent again, it must change this application.
      id = filedId(data) || id
      // If the shopper has moved on meanwhile, a tip replaces the jump to the status page.
      if (page.isOnTop) openPage('/pages/merchant/agent/state', { id })
      else void Tips('已提交，等待审核')
    },
    {
      record: 'application/promoter',
      loading: '提交中',
      needs: form,
      onError: hintIfUnanswered('申请可能已提交，请先到个人中心查看'),
    },
  )

  return { form, sms, isSelect, isSelectStar, explanation: () => explanation, submitSupply }
}
