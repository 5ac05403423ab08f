import { computed, reactive, ref, watch } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import type { Numeric } from '@/api/client/types'
import type { StaffCalls } from '@/api/staff'
import { getExpressCompanies, type DeliveryInfo } from '@/api/staff/shipping'
import type { LoadOptions } from '@/composables/loadOptions'
import { useResource, type Resource } from '@/composables/useResource'
import { isOn } from '@/utils/values'
import { DELIVERY_KIND, EXPRESS_RECORD, STATION, type ShipForm } from './shipmentRules'

/**
 * A loaded list with one entry chosen: at first, and whenever `question` or the entries have changed, the first.
 * `row` is for its `PickerRow`.
 */
function usePicker<Entry>(
  load: () => Promise<Entry[]>,
  nameOf: (entry: Entry) => string,
  { question, ...options }: LoadOptions & { question?: () => unknown } = {},
) {
  let version = ''
  const list: Resource<Entry[]> = useResource(async () => {
    const asked = question?.()
    const fresh = await load()
    const before = version
    version = JSON.stringify([asked, fresh])
    return version === before ? (list.data ?? fresh) : fresh
  }, options)
  const index = ref(0)
  const entries = computed(() => list.data ?? [])
  watch(entries, () => (index.value = 0), { flush: 'sync' })
  const row = computed(() => ({
    options: entries.value.map((entry, id) => ({ id, name: nameOf(entry) })),
    disabled: !entries.value.length,
  }))
  return reactive({ list, index, row, chosen: computed(() => entries.value[index.value]) })
}

/** Who can carry an order: express companies with their waybills, the shop's staff, the delivery platforms. */
export function useCarriers(calls: StaffCalls, form: ShipForm, orderNumber: string) {
  let status: Numeric | undefined
  const companies = usePicker(
    async () => recordsOf((await getExpressCompanies({ status })).data),
    ({ name }) => name,
    { question: () => status },
  )
  watch(
    () => form.curExpress,
    (record) => {
      status = record === EXPRESS_RECORD.waybill ? 1 : ''
      void companies.list.reload()
    },
  )

  async function fetchTemplates() {
    const com = companies.chosen?.code
    return com ? recordsOf((await calls.getExpressTemplates({ com })).data?.data) : []
  }
  // Forgotten at once, so that no company's waybill goes out with another company.
  const templates = usePicker(fetchTemplates, ({ title }) => title, {
    silent: true,
    resetOn: () => companies.chosen,
  })

  function prefill({ to_name, to_tel, to_add, weight, ...switches }: DeliveryInfo) {
    // What has been typed by then stays.
    form.to_name ||= to_name ?? ''
    form.to_tel ||= to_tel ?? ''
    form.to_addr ||= to_add ?? ''
    form.cargo_weight ||= weight ?? ''
    if (!isOn(switches.self_delivery_status)) form.delivery_type = DELIVERY_KIND.platform
    if (!isOn(switches.dada_delivery_status)) form.station_type = STATION.uu
  }
  const info = useResource(async () => recordOf(await calls.getDeliveryInfo({ id: orderNumber })), {
    silent: true,
    onLoaded: prefill,
  })

  const staff = usePicker(
    async () => recordsOf((await calls.getDeliveryStaff()).data),
    ({ wx_name }) => wx_name,
    { silent: true },
  )

  return { companies, templates, staff, info }
}

export type Carriers = ReturnType<typeof useCarriers>
