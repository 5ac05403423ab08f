import { inject, provide, type InjectionKey } from 'vue'

const FIRST_SCREEN: InjectionKey<() => boolean> = Symbol('first screen')

/** Tells the blocks that are being built whether they are the first ones of their page. */
export const provideFirstScreen = (isFirst: () => boolean) => provide(FIRST_SCREEN, isFirst)

export const isOnFirstScreen = () => inject(FIRST_SCREEN, () => false)()
