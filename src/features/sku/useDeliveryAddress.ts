import { onScopeDispose, ref, type Ref } from 'vue'
import { getDefaultAddress, type AddressRow } from '@/api/account/address'
import { recordOrNull } from '@/api/client/reply'
import { onSignOn } from '@/composables/onSignOn'
import { useEvent } from '@/composables/useEvent'
import { useLatest } from '@/composables/useLatest'
import { toastFailure } from '@/services/tips'
import { globalBus } from '@/utils/event_hub'

/** The living popups, oldest first. Only the newest hears of a saved address. */
const popups: symbol[] = []

export const failureToast = (fallback: string) => (rejection: unknown) =>
  toastFailure(rejection, (rejection as { message?: string } | null)?.message || fallback)

/** The popup's shipping address: the default one until the shopper picks another. */
export function useDeliveryAddress(isNeeded: Ref<boolean>) {
  const latest = useLatest()
  /** Null when the shopper has no default address, absent until that is known. */
  const address = ref<AddressRow | null>()
  let isPicked = false

  function onAddressId(picked: AddressRow) {
    latest.cancel()
    isPicked = true
    address.value = picked
  }

  const loadAddress = () =>
    latest
      .run(getDefaultAddress(), ({ data }) => {
        isPicked = false
        address.value = recordOrNull(data)
      })
      .catch(failureToast('获取默认地址失败'))

  /** For when the stores have arrived, which they may do again after the shopper has picked an address. */
  const ensureAddress = () => void (isPicked || loadAddress())

  onSignOn(() => isNeeded.value && loadAddress())

  const popup = Symbol('popup')
  popups.push(popup)
  onScopeDispose(() => popups.splice(popups.indexOf(popup), 1))
  useEvent(globalBus, 'activeAddress', () => popups[popups.length - 1] === popup && loadAddress())

  return { address, ensureAddress, onAddressId }
}
