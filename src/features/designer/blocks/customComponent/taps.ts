/*
 * Decides what a tap on an element of the canvas does: follow a link, open the record's page,
 * receive a coupon or ask for login. `tapOf` runs no action itself but returns a function for it,
 * or undefined where the element should not react. Elements drawn for a record and elements of a
 * single canvas follow separate rules.
 */
import type { Id } from '@/api/client/types'
import type { LayoutRecord } from '@/api/content/diyCards'
import { receiveCoupon } from '@/api/marketing/coupon'
import { useWrite } from '@/composables/useWrite'
import { asPageUrl, openPage, visitPage } from '@/platform/navigation'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { useHost } from '../../host'
import type { LayoutElement } from './element'

type Tap = (() => unknown) | undefined

const KINDS = ['Picture', 'Text', 'Icon', 'Line', 'Panel']

function visit(link: string | undefined): Tap {
  const url = asPageUrl(link)
  return url ? () => visitPage(url) : undefined
}

/** Gives what a tap on an element does, if anything. A canvas that is drawn once has no record. */
export function useTaps(mode: () => string) {
  const app = useAppStore()
  const host = useHost()

  const receive = useWrite(
    async (id: Id) => {
      // Checked at the moment of the tap, so a guest is sent to log in and the coupon is not
      // requested.
      if (!app.isLogin) return host.changeLogin()
      await receiveCoupon(id)
      void Tips({ title: '领取成功', icon: 'success' })
    },
    { loading: '领取中', record: (id) => `coupon/${id}` },
  )

  return function tapOf({ component, propValue }: LayoutElement, record?: LayoutRecord): Tap {
    if (!KINDS.includes(component)) return undefined
    const { link, linkType } = propValue ?? {}
    if (record) {
      // A card's element follows its own link unless its type is "detail"; the type "url" is not
      // required here, unlike below.
      if (linkType !== 'detail') return visit(link)
      const id = record.id as Id
      return mode() === 'coupon' ? () => receive(id) : () => openPage('/pages/goods_details/index', { id })
    }
    if (component === 'Line') return undefined
    if (link) return linkType === 'url' ? visit(link) : undefined
    // Without a link, an element leads guests to login and does nothing for users who are logged
    // in.
    return app.isLogin ? undefined : () => host.changeLogin()
  }
}
