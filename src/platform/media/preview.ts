import { showOverlay } from '@/platform/overlay'

/** Shows pictures full screen, to swipe and zoom, from `current` (a position or one of the addresses). */
export async function previewImage(urls: readonly string[], current: number | string = 0): Promise<void> {
  const start = typeof current === 'number' ? current : Math.max(urls.indexOf(current), 0)
  if (urls.length) await showOverlay(() => import('./ImageViewer.vue'), { images: [...urls], start })
}
