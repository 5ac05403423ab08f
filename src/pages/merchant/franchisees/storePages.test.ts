/*
 * Checks how many pages leaveProgress goes back, depending on the forms directly beneath the
 * progress page.
 */
import { expect, test, vi } from 'vitest'
import { goBack } from '@/platform/navigation'
import { FORM, leaveProgress, PROGRESS, RECORDS } from './storePages'

/**
 * Vitest moves vi.mock above the imports, so its factory can only use a variable that is hoisted
 * too.
 */
const pageStack = vi.hoisted(() => ({ value: [] as { route: { path: string } }[] }))
vi.mock('@/platform/navigation', () => ({ pageStack, goBack: vi.fn() }))

test.each([
  [[RECORDS, FORM, FORM], 3],
  [[FORM, RECORDS], 1],
  [[FORM, FORM], 2],
])('over %j the progress goes back %i pages', (beneath, count) => {
  // Route paths have no leading slash, unlike the page constants.
  pageStack.value = [...beneath, PROGRESS].map((url) => ({ route: { path: url.slice(1) } }))
  leaveProgress()
  expect(goBack).toHaveBeenLastCalledWith(count)
})
