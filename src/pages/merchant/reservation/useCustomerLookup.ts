import { reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { staffCalls } from '@/api/staff'
import type { Customer } from '@/api/staff/customers'
import type { BookingForm } from '@/api/staff/reservations'
import { workbenchCodeOf } from '@/features/write-off/scannedCode'
import { useAction } from '@/composables/useAction'
import { useLatest } from '@/composables/useLatest'
import { scanCode } from '@/platform/scanner'
import { Tips, toastFailure } from '@/services/tips'
import { debounce } from '@/utils/debounce'

export type CustomerLookup = ReturnType<typeof useCustomerLookup>

/** An empty text would match everybody, so it is not looked up. */
const findCustomers = async (nickname: string) =>
  nickname.trim() ? recordsOf((await staffCalls(0).getUserList({ nickname })).data?.list) : []

/** Finds the customer by the typed phone or by their code, and writes them into the form. */
export function useCustomerLookup(form: BookingForm) {
  const latest = useLatest()
  /** 0 for a walk-in guest. Editing the name or the phone by hand leaves it. */
  const uid = ref<Id>(0)
  const userList = ref<Customer[]>([])

  const lookUp = debounce(() =>
    latest.run(findCustomers(form.phone), (rows) => (userList.value = rows)).catch(toastFailure),
  )

  function pick(customer: Customer) {
    lookUp.cancel()
    latest.cancel()
    userList.value = []
    uid.value = customer.uid
    form.real_name = customer.nickname ?? ''
    form.phone = customer.phone ?? ''
  }

  const scan = useAction(async () => {
    // The scanner itself explains a refused camera.
    const scanned = await scanCode().catch(() => null)
    if (!scanned) return
    const [customer] = await findCustomers(workbenchCodeOf(scanned))
    if (customer) pick(customer)
    else void Tips('未找到该用户')
  })

  return reactive({ uid, userList, lookUp, pick, scan })
}
