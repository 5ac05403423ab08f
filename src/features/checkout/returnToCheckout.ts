import type { AddressRow } from '@/api/account/address'
import type { Id } from '@/api/client/types'
import { returnTo, type PageUrl } from '@/platform/navigation'
import { globalBus } from '@/utils/event_hub'
import { checkoutUrl, type CheckoutQuery } from './checkoutQuery'

declare module '@/utils/event_hub' {
  interface GlobalEvents {
    /** The order of the checkout on top goes to this address. */
    checkoutAddress: [address: AddressRow]
    addressDeleted: [id: Id]
  }
}

/**
 * Hands an address to the checkout that asked for it: a second one would order the goods again.
 * A checkout that has been closed is opened anew by `reopen`.
 */
export function returnToCheckout(
  query: CheckoutQuery,
  address: AddressRow,
  reopen: (url: PageUrl) => unknown,
): void {
  const url = checkoutUrl({ ...query, addressId: address.id })
  if (returnTo(url)) globalBus.$emit('checkoutAddress', address)
  else reopen(url)
}
