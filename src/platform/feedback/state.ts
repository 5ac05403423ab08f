import { shallowReactive, shallowRef } from 'vue'
import { coverPage } from '../navigation/covers'
import type { Page } from '../navigation/page'
import { topPage } from '../navigation/stack'

export interface ToastOptions {
  title: string
  icon?: 'success' | 'none'
  /** Block touches while the toast shows. */
  mask?: boolean
  duration?: number
}

export interface ModalOptions {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
  /** In place of the theme's, for a step that is hard to undo. */
  confirmColor?: string
}

const TOAST_DURATION = 2000

/** By its `id` a repeated text is a new alert, which a screen reader reads out again. */
export const toast = shallowRef<ToastOptions & { id: number }>()
export const loadings = shallowReactive(new Set<{ title: string; page?: Page }>())
export const modals = shallowReactive<(ModalOptions & { answer(confirmed: boolean): void })[]>([])
export const actionSheet = shallowRef<{ items: string[]; answer(index: number | null): void }>()

let toastCount = 0
let toastTimer: ReturnType<typeof setTimeout> | undefined

/** Shows a toast in place of the last one. Without a title, as from a reply that has no `msg`, it shows nothing. */
export function showToast(options: ToastOptions | string | null | undefined): void {
  const next = typeof options === 'string' ? { title: options } : options
  if (!next?.title) return
  toast.value = { ...next, id: ++toastCount }
  clearTimeout(toastTimer)
  toastTimer = setTimeout(() => (toast.value = undefined), next.duration ?? TOAST_DURATION)
}

/**
 * Shows a loading indicator until the returned function is called, and only on the page that is on top now.
 * `mask` covers the page meanwhile.
 */
export function showLoading(title = '加载中', { mask = false } = {}): () => void {
  if (mask) return coverPage(topPage.value, title)
  const loading = { title, page: topPage.value }
  loadings.add(loading)
  return () => loadings.delete(loading)
}

/** Shows a loading indicator until the work has ended, in whichever way. */
export const withLoading = <T>(title: string, work: Promise<T>): Promise<T> =>
  work.finally(showLoading(title))

/** Shows a dialog, after those already waiting, and tells whether the user confirmed. */
export function showModal(options: ModalOptions): Promise<boolean> {
  return new Promise((resolve) => {
    const modal = {
      ...options,
      answer(confirmed: boolean) {
        if (modals[0] === modal) modals.shift()
        resolve(confirmed)
      },
    }
    modals.push(modal)
  })
}

/** Offers some actions and gives the position of the chosen one, or null. */
export function showActionSheet(items: string[]): Promise<number | null> {
  actionSheet.value?.answer(null)
  return new Promise((resolve) => {
    actionSheet.value = {
      items,
      answer(index) {
        actionSheet.value = undefined
        resolve(index)
      },
    }
  })
}
