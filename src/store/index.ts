import { createPinia, type Pinia } from 'pinia'

export { useAppStore } from './app'
export { useHotWordsStore } from './hotWords'
export { useIndexDataStore } from './indexData'

let store: Pinia | undefined

/** The one central store of the run. */
export const getStore = (): Pinia => (store ??= createPinia())
