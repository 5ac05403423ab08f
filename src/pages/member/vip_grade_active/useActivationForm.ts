import dayjs from 'dayjs'
import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Region } from '@/api/content/site'
import { activateLevel, getActivateInfo, type ActivateField } from '@/api/wallet/memberCentre'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { onPageReturn, replacePage, usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { activationGifts, fails, prepared } from './activationRules'

const today = () => dayjs().format('YYYY-MM-DD')

export function useActivationForm() {
  const page = usePage()
  const list = ref<ActivateField[]>([])
  const form = useResource(async () => recordOrNull((await getActivateInfo()).data), {
    onLoaded: (data) => (list.value = recordsOf(data?.activate_info).map(prepared)),
  })
  const gifts = computed(() => activationGifts(recordOrNull(form.data?.activate_gift) ?? {}))

  const endDate = ref(today())
  onPageReturn(() => (endDate.value = today()))

  /** The address that the region picker is open for. */
  const picking = ref<ActivateField>()

  function takeRegions(addressInfo: Region[]) {
    if (picking.value)
      Object.assign(picking.value, { addressInfo, value: addressInfo.map(({ label }) => label).join('') })
  }

  const activate = useAction(
    async () => {
      const failed = list.value.find(fails)
      if (failed) return Tips(failed.tip || `请填写${failed.info}`)
      await activateLevel(list.value)
      if (page.isOnTop) replacePage('/pages/merchant/user_vip/index', { showUser: 1 })
    },
    { needs: form },
  )

  return { form, list, gifts, endDate, picking, takeRegions, activate }
}
