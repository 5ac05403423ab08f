import { addCollect, delCollect } from '@/api/account/collect'
import type { Flag, Id } from '@/api/client/types'
import { announceIfLeft } from '@/composables/lateWrites'
import { useAction, type Prerequisite } from '@/composables/useAction'
import { overtake } from '@/composables/useResource'
import { usePage } from '@/platform/navigation'
import { ensureLogin } from '@/services/login'
import { Tips } from '@/services/tips'
import { debounce } from '@/utils/debounce'
import { isOn } from '@/utils/values'

/** The favourite toggle of a product screen. It keeps the record's `userCollect` current, and fails silently. */
export function useCollect<Product extends { id?: Id; userCollect?: Flag }>(
  product: () => Product | undefined,
  idOf: (product: Product) => Id = ({ id }) => id ?? 0,
  /** What loads the record anew while it shows. */
  load?: Prerequisite,
) {
  const page = usePage()
  const toggle = useAction(
    async () => {
      const asked = product()
      if (!asked || !ensureLogin()) return
      const collected = isOn(asked.userCollect)
      const { msg } = await (collected ? delCollect : addCollect)(idOf(asked)).finally(() => {
        // The shopper may be back at the favourites, which still show the state before.
        announceIfLeft(page)
      })
      // A reload may have replaced the record meanwhile.
      const shown = product() ?? asked
      shown.userCollect = !collected
      if (load) overtake(load)
      void Tips(msg)
    },
    { silent: true },
  )
  return debounce(toggle, { leading: true })
}
