export { showActionSheet, showLoading, showModal, showToast, withLoading } from './state'
export type { ModalOptions, ToastOptions } from './state'
