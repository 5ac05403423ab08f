export { showActionSheet, showLoading, showModal, showToast, withLoading } from './state'
export type { ToastOptions } from './state'
export { useLongWait } from './longWait'
