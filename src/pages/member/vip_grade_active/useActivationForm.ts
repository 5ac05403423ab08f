/*
 * Backs the activation form. One load supplies both the fields and the gift lines, and activate
 * checks and sends the same list that the page shows. An address takes a detour: picking must hold
 * its field before takeRegions writes the chosen regions into it.
 */
import dayjs from 'dayjs'
import { computed, ref } from 'vue'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { Region } from '@/api/content/site'
import { activateLevel, getActivateInfo, type ActivateField } from '@/api/wallet/memberCentre'
import { useEditForm } from '@/composables/useEditForm'
import { useWrite } from '@/composables/useWrite'
import { onPageReturn, replacePage, usePage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { activationGifts, fails, prepared } from './activationRules'

const today = () => dayjs().format('YYYY-MM-DD')

async function loadForm() {
  const info = recordOrNull((await getActivateInfo()).data)
  return {
    fields: recordsOf(info?.activate_info).map(prepared),
    gifts: activationGifts(recordOrNull(info?.activate_gift) ?? {}),
  }
}

export function useActivationForm() {
  const page = usePage()
  const form = useEditForm(loadForm)
  const list = computed(() => form.data?.fields ?? [])
  const gifts = computed(() => form.data?.gifts ?? [])

  const endDate = ref(today())
  // A page left open past midnight would otherwise keep the day on which it was opened.
  onPageReturn(() => (endDate.value = today()))

  /** The address that the region picker is open for. */
  const picking = ref<ActivateField>()

  function takeRegions(addressInfo: Region[]) {
    // Labels are joined without a separator, and without a field in picking nothing happens.
    if (picking.value)
      Object.assign(picking.value, { addressInfo, value: addressInfo.map(({ label }) => label).join('') })
  }

  const activate = useWrite(
    async () => {
      // Only the first failing field is reported, and nothing is sent while one fails.
      const failed = list.value.find(fails)
      if (failed) return Tips(failed.tip || `请填写${failed.info}`)
      await activateLevel(list.value)
      if (page.isOnTop) replacePage('/pages/merchant/user_vip/index', { showUser: 1 })
    },
    { needs: form, record: 'membership' },
  )

  return { form, list, gifts, endDate, picking, takeRegions, activate }
}
