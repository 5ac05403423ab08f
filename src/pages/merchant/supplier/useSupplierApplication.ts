import { computed, reactive, ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import { applyAsSupplier, getApplyDetail } from '@/api/partners/applications'
import { applicationChecks } from '@/features/application/form'
import { filedId } from '@/features/application/review'
import { useAction } from '@/composables/useAction'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { showModal } from '@/platform/feedback'
import { openPage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { Tips } from '@/services/tips'
import { isComplete, PROGRESS, supplierFormOf } from './supplierRules'

export function useSupplierApplication() {
  const page = usePage()
  let id = usePageQuery().number('id')

  const form = reactive(supplierFormOf({}))
  const isSelect = ref(false)
  const isSelectStar = computed(() => isComplete(form))

  useResource(() => getApplyDetail(id).then(recordOf), {
    immediate: Boolean(id),
    onLoaded: (application) => Object.assign(form, supplierFormOf(application)),
  })

  const submit = useAction(async () => {
    if (!passes(...applicationChecks(isSelectStar.value, isSelect.value))) return
    if (!(await showModal({ title: '提示', content: '是否确认提交入驻申请？' }))) return
    const { msg, data } = await applyAsSupplier(id, { ...form })
    // The form stays beneath the progress; sent again, it must change this application.
    id = filedId(data) || id
    void Tips({ title: msg || '提交成功', icon: 'success' })
    if (page.isOnTop) openPage(PROGRESS, { id: id || undefined })
  })

  return { form, isSelect, isSelectStar, submit }
}
