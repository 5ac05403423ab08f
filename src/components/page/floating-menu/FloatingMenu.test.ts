/*
 * Mounts the floating menu with settings from a mocked server and checks where it rests, how it
 * moves and when it opens or closes. `mountMenu` lays a test's settings over common defaults and
 * returns once the reply has been taken in. Positions are read back from the inline style through
 * `centreOf`, in pixels.
 */
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { getFloatingMenu, type FloatingMenuSetting } from '@/api/content/site'
import { JumpPath } from '@/services/links'
import { globalBus } from '@/utils/event_hub'
import FloatingMenu from './FloatingMenu.vue'

vi.mock('@/api/content/site', () => ({ getFloatingMenu: vi.fn() }))
vi.mock('@/services/links', () => ({ JumpPath: vi.fn() }))
// With a window of 800px and a menu of 100px, the centre can lie between 50 and 750 without
// anything being cut off.
vi.stubGlobal('innerHeight', 800)
vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(100)

async function mountMenu(settings: Partial<FloatingMenuSetting>) {
  const button = [{ img: '/home.png', url: '/pages/index/index' }]
  const data = { is_show: 1, index: '1', shifting: 50, button, ...settings }
  vi.mocked(getFloatingMenu).mockResolvedValue({ status: 200, msg: '', data })
  const menu = mount(FloatingMenu)
  await flushPromises()
  return menu
}

/** The menu's vertical centre in px, as long as that keeps it below the status bar. */
const centreOf = (menu: VueWrapper) => Number(/50px, ([\d.]+)px\)/.exec(menu.attributes('style') ?? '')?.[1])

// The ends keep half the menu's height free: 100 / 2 = 50 and 800 - 50 = 750. Between them the
// share counts directly, 25% of 800 being 200. The position may also come as a string.
it.each([
  [0, 50],
  ['100', 750],
  [25, 200],
])('rests at position %s with its centre at %ipx', async (shifting, top) => {
  expect(centreOf(await mountMenu({ shifting }))).toBe(top)
})

it('follows a drag only while it stays whole on the screen', async () => {
  const menu = await mountMenu({})
  // The drag is taken at 51 but refused at 50 and at 750, so the limits themselves already count
  // as outside.
  for (const clientY of [51, 50, 750]) await menu.trigger('touchmove', { touches: [{ clientY }] })
  expect(centreOf(menu)).toBe(51)
})

it('moves with a window that unfolds, but not with one that makes room for a keyboard', async () => {
  const menu = await mountMenu({ shifting: 100 })
  // The first two sizes share a width, so the change in height alone moves nothing. The third has
  // another width, and position 100 is worked out anew: 900 - 50 = 850.
  for (const [innerWidth, innerHeight, top] of [
    [1024, 400, 750],
    [1024, 800, 750],
    [400, 900, 850],
  ]) {
    Object.assign(window, { innerWidth, innerHeight })
    window.dispatchEvent(new Event('resize'))
    await flushPromises()
    expect(centreOf(menu)).toBe(top)
  }
})

it('opens on a tap, stays open after following a link, and closes on scrolling', async () => {
  const menu = await mountMenu({})
  await menu.get('button').trigger('click')
  expect(menu.emitted('homehide')).toEqual([[false]])
  await menu.get('[aria-label=快捷入口1]').trigger('click')
  expect(JumpPath).toHaveBeenCalledWith('/pages/index/index')
  // The main button and the single entry, so the menu is still open.
  expect(menu.findAll('button')).toHaveLength(2)
  globalBus.$emit('scroll')
  await flushPromises()
  expect(menu.findAll('button')).toHaveLength(1)
})

it('is gone when the server switches it off', async () => {
  expect((await mountMenu({ is_show: 0 })).find('button').exists()).toBe(false)
})
