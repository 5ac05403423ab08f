import { inject, provide, reactive, watch, type InjectionKey, type MaybeRef } from 'vue'
import type { Id, Numeric } from '@/api/client/types'
import type { DiyBlock } from '@/api/content/diy'
import type { Position } from '@/platform/location'
import { goLoginPage } from '@/services/login'
import { Tips } from '@/services/tips'

/** What a header's tab shows: with `type` 1 the goods of `classPage`, else the design `microPage`. */
export interface TabChoice {
  type: Numeric
  microPage: Id
  classPage: Id
}

export const FIRST_TABS = { homeComb: 0, tabNav: 0 }
export type TabHeader = keyof typeof FIRST_TABS

/** What a designed page tells its blocks, and what they can ask of it. It is reactive. */
interface DesignHost {
  /** The page has a title bar of its own, so a header leaves no room for the status bar. */
  readonly special: boolean
  /** Scrolled further than 10 px. */
  readonly isScrolled: boolean
  /** The tab bar is to be pinned; its `stickyConfig` is already taken into account. */
  readonly isFixed: boolean
  /** How far below the top of the window the bar of the tabbed goods sticks, as a CSS length. */
  readonly positionTop: string
  readonly storeInfor: { storeId: Id; storeName: string }
  /** 0 while the shopper may not change the store. */
  readonly belongIndex: number
  /** Rises whenever what depends on the store is out of date; see `onStoreChange`. */
  readonly storeChanges: number
  /** The index of the selected tab in each header. Applying a design leads back to 0, "首页". */
  readonly tabClick: Readonly<Record<TabHeader, number>>
  /** The header whose tab was chosen last; undefined until then. */
  readonly lastHeader: TabHeader | undefined

  bindSortId(tab: TabChoice, header: TabHeader, index: number): void
  locationTap(place: Position): void
  storeTap(storeId: Id): void
  /** A guest has tapped something that needs a login. */
  changeLogin(): void
  changeBarg(): void
  hideFollow(block: DiyBlock): void
}

/** The blocks that the user has closed. Their records are not reactive, so they cannot say so themselves. */
export const dismissedBlocks = reactive(new WeakSet<DiyBlock>())

/** A page that only lists blocks provides nothing and is this host. */
const PLAIN_HOST: DesignHost = {
  special: true,
  isScrolled: false,
  isFixed: false,
  positionTop: '0px',
  storeInfor: { storeId: 0, storeName: '' },
  belongIndex: 0,
  storeChanges: 0,
  tabClick: FIRST_TABS,
  lastHeader: undefined,
  bindSortId() {},
  locationTap() {},
  storeTap() {},
  changeLogin: goLoginPage,
  changeBarg: () => void Tips('该功能已下线'),
  hideFollow: (block) => void dismissedBlocks.add(block),
}

const HOST: InjectionKey<DesignHost> = Symbol('design host')

export const provideHost = (host: { [Key in keyof DesignHost]?: MaybeRef<DesignHost[Key]> }) =>
  provide(HOST, reactive({ ...PLAIN_HOST, ...host }) as DesignHost)

export const useHost = (): DesignHost => inject(HOST, PLAIN_HOST)

/** Runs when the shopper has moved to a place or a store on which the goods depend. */
export function onStoreChange(reload: () => unknown): void {
  const host = useHost()
  watch(
    () => host.storeChanges,
    () => reload(),
  )
}
