import { reactive } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { addBookingLine, getServiceStaff, type BookingForm } from '@/api/staff/reservations'
import { SERVED } from '@/features/order/orderKinds'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { onPageReturn } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { Tips } from '@/services/tips'
import { isOn } from '@/utils/values'
import { useBookedService } from './useBookedService'
import { useCustomerLookup } from './useCustomerLookup'

/** A reservation that staff make for a customer or a walk-in guest. */
export function useBooking() {
  const formData = reactive<BookingForm>({
    reservation_time: '',
    reservation_time_id: 0,
    real_name: '',
    phone: '',
    reservation_type: SERVED.inStore,
    remark: '',
  })
  const customer = useCustomerLookup(formData)
  const service = useBookedService(formData)
  const servicePer = useResource(async () => recordsOf((await getServiceStaff()).data))

  onPageReturn(() => Object.assign(formData, { reservation_time: '', reservation_time_id: 0 }))

  const confirmOrder = useWrite(async () => {
    const { productInfo, quantity, sku, serviceStaffList } = service
    if (!productInfo) return Tips('请选择预约商品')
    const isComplete = passes(
      [formData.phone, '请填写手机号'],
      [formData.real_name, '请填写到店人'],
      [formData.reservation_time, '请选择预约日期'],
      [isOn(formData.reservation_time_id), '请选择预约时间'],
    )
    if (!isComplete) return

    await addBookingLine(customer.uid, {
      ...formData,
      service_staff_id: serviceStaffList.map((staff) => staff?.id ?? ''),
      productId: productInfo.id,
      cartNum: quantity,
      uniqueId: sku.attr.productSelect.unique,
      new: 1,
      tourist_uid: isOn(customer.uid) ? 0 : Date.now(),
    })
    void Tips('代客下单暂未开放')
  })

  return { formData, customer, service, servicePer, confirmOrder }
}
