import { computed, ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import {
  applyAsSupplier,
  getApplyDetail,
  getSupplierApplyRecord,
  type SupplierApplication,
} from '@/api/partners/applications'
import { applicationChecks } from '@/features/application/form'
import { filedId, waitingId } from '@/features/application/review'
import { useEditForm } from '@/composables/useEditForm'
import { usePageQuery } from '@/composables/usePageQuery'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { openPage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { Tips } from '@/services/tips'
import { isComplete, PROGRESS, supplierFormOf } from './supplierRules'

export function useSupplierApplication() {
  const page = usePage()
  let id = usePageQuery().number('id')
  let sentAs = ''

  const form = useEditForm(async () => {
    // A submit without an answer may have filed the application, which the next one must then change.
    if (!id && sentAs) id = waitingId(recordsOf((await getSupplierApplyRecord()).data), sentAs)
    return supplierFormOf(id ? recordOf(await getApplyDetail(id)) : {})
  })
  const isSelect = ref(false)
  const isSelectStar = computed(() => form.data !== undefined && isComplete(form.data))

  const submit = useWrite(
    async (entries: SupplierApplication) => {
      if (!passes(...applicationChecks(isSelectStar.value, isSelect.value))) return
      if (!(await showModal({ title: '提示', content: '是否确认提交入驻申请？' }))) return
      sentAs = entries.company_name
      const { msg, data } = await applyAsSupplier(id, { ...entries })
      // The form stays beneath the progress; sent again, it must change this application.
      id = filedId(data) || id
      void Tips({ title: msg || '提交成功', icon: 'success' })
      if (page.isOnTop) openPage(PROGRESS, { id: id || undefined })
    },
    { record: 'application/supplier', loading: '提交中', needs: form },
  )

  return { form, isSelect, isSelectStar, submit }
}
