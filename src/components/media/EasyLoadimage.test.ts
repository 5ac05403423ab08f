/*
 * Puts a hand-operated IntersectionObserver and fake timers around the picture component. Elements
 * under observation gather in `observed`, and the observer's callback is kept as `report`, with
 * which the tests say what is on screen. The stub has to stand before the first mount, so it is
 * set up at module level.
 */
import { mount } from '@vue/test-utils'
import { afterAll, expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import EasyLoadimage from './EasyLoadimage.vue'

/**
 * Holds the callback of the newest observer only. One call below carries the entries of all three
 * pictures, so they have to answer to the same callback.
 */
let report: (entries: { target: Element; isIntersecting: boolean }[]) => void
const observed = new Set<Element>()
vi.stubGlobal(
  'IntersectionObserver',
  class {
    constructor(callback: typeof report) {
      report = callback
    }
    observe = (element: Element) => observed.add(element)
    unobserve = (element: Element) => observed.delete(element)
  },
)
vi.useFakeTimers()
afterAll(() => vi.useRealTimers())

it('loads near the screen at once, far from it after two seconds, and never without a source', async () => {
  const pictures = ['/near.png', '/far.png', ''].map((imageSrc) =>
    mount(EasyLoadimage, { props: { imageSrc } }),
  )
  const started = () => pictures.map((picture) => picture.find('img').exists())
  report(pictures.map(({ element }, index) => ({ target: element, isIntersecting: index !== 1 })))
  await nextTick()
  expect(started()).toEqual([true, false, false])
  await vi.advanceTimersByTimeAsync(2000)
  expect(started()).toEqual([true, true, false])
  // The picture without a source never starts, yet unmounting must end its observation too.
  pictures.forEach((picture) => picture.unmount())
  expect(observed.size).toBe(0)
})

it('stays failed until its source changes', async () => {
  const picture = mount(EasyLoadimage, { props: { imageSrc: '/gone.png', borderSrc: '/frame.png' } })
  report([{ target: picture.element, isIntersecting: true }])
  await nextTick()
  await picture.get('img').trigger('error')
  // Outlasts the two-second fallback, which must not start the failed source again.
  await vi.advanceTimersByTimeAsync(2000)
  expect(picture.find('img').exists()).toBe(false)

  await picture.setProps({ imageSrc: '/new.png' })
  await vi.advanceTimersByTimeAsync(2000)
  expect(picture.get('img').attributes('src')).toBe('https://shop.test/new.png')
  await picture.get('img').trigger('load')
  expect(picture.emitted('loaded')).toHaveLength(1)
})
