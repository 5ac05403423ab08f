import type { Numeric } from './values'

/** The events of `$eventHub`, each with its arguments. */
export interface HubEvents {
  onCartAddChange: [goods: { id: Numeric }]
}

/** The events of `globalBus`. Extend it with `declare module '@/utils/event_hub'`. */
export interface GlobalEvents {
  navOk: [navigation: number | string | boolean]
  colorOk: [themeNumber: Numeric]
  ok: [themeText: string]
  scroll: []
  'qk:privacy-agreed': []
  /** These lines have become an order. */
  newCartNum: [lines: { id: Numeric; product_id: Numeric; cart_num: Numeric }[]]
  /** The cart's quantity of each of its lines, by product id. */
  newAttrNum: [quantities: { id: Numeric; num: Numeric }[]]
  activeAddress: [addressId: Numeric]
  /** The shopper has just received a copy of this coupon issue. */
  updateCoupon: [issue: { id: Numeric }]
  /** Staff have chosen the product of a new reservation. */
  selectProduct: [product: { id?: Numeric }]
}

export type Listener<Args> = (...args: Extract<Args, unknown[]>) => void

/** Calls listeners at once, in the order they subscribed. Components subscribe through `useEvent`. */
export class EventHub<Events> {
  // Lists are replaced, never changed, so an emit is not disturbed by what its listeners do.
  private registry = new Map<keyof Events, ((...args: never) => void)[]>()

  $on<Name extends keyof Events>(name: Name, listener: Listener<Events[Name]>): void {
    if (typeof listener === 'function') this.registry.set(name, [...this.listenersOf(name), listener])
  }

  $once<Name extends keyof Events>(name: Name, listener: Listener<Events[Name]>): void {
    let called = false
    const wrapper: typeof listener = (...args) => {
      // An emit from inside an earlier listener may have got here first.
      if (called) return
      called = true
      this.$off(name, wrapper)
      listener(...args)
    }
    this.$on(name, wrapper)
  }

  /** Removes one registration of the listener or, without one, every listener of the event. */
  $off<Name extends keyof Events>(name: Name, listener?: Listener<Events[Name]>): void {
    const listeners = this.listenersOf(name)
    const kept = listener ? listeners.filter((_, index) => index !== listeners.indexOf(listener)) : []
    if (kept.length) this.registry.set(name, kept)
    else this.registry.delete(name)
  }

  /** A listener that throws is logged, and the others still run. */
  $emit<Name extends keyof Events>(name: Name, ...args: Extract<Events[Name], unknown[]>): void {
    for (const listener of this.listenersOf(name)) {
      try {
        listener(...(args as never))
      } catch (error) {
        console.error('[eventHub]', name, error)
      }
    }
  }

  private listenersOf(name: keyof Events) {
    return this.registry.get(name) ?? []
  }
}

export const $eventHub = new EventHub<HubEvents>()

/** The platform-wide bus: theme, consent, scrolling and the chat socket's frames. */
export const globalBus = new EventHub<GlobalEvents>()
