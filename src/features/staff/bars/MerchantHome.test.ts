/*
 * Mounts the component on a new Pinia store for each test, so permissions and the unfolded state
 * do not leak from one test into the next.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, it } from 'vitest'
import { useAppStore } from '@/store'
import MerchantHome from './MerchantHome.vue'

beforeEach(() => setActivePinia(createPinia()))

it('unfolds the permitted links on every page, until one of them goes', async () => {
  useAppStore().SET_PERMISSIONS(['mall-admin-order', 'mall-admin-user'])
  // Two instances stand for two pages. The click goes to one and the links are read from the
  // other, which proves that the unfolded state is shared.
  const [below, above] = [mount(MerchantHome), mount(MerchantHome)]
  await above.get('button').trigger('click')
  const links = below.findAll('nav button').map((link) => link.attributes('aria-label'))
  expect(links).toEqual(['工作台', '订单管理'])

  above.unmount()
  await below.vm.$nextTick()
  expect(below.find('nav').exists()).toBe(false)
})

it('follows the finger only inside its band', async () => {
  const home = mount(MerchantHome)
  // 300 is accepted; 66 and 545 fall outside the band and must leave the position where it was.
  for (const clientY of [300, 66, 545]) await home.trigger('touchmove', { touches: [{ clientY }] })
  expect(home.attributes('style')).toContain('300px')
})
