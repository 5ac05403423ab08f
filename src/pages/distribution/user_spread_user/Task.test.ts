import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, it, vi } from 'vitest'
import type { AgentLevelTask } from '@/api/partners/distribution'
import { HOME, openPage, switchTab } from '@/platform/navigation'
import Task from './Task.vue'

vi.mock('@/platform/navigation', async (original) => ({
  ...(await original<object>()),
  openPage: vi.fn(),
  switchTab: vi.fn(),
}))
enableAutoUnmount(afterEach)

const task = [
  { id: 1, type: 1, finish: true, name: '邀请好友', desc: '好友绑定后计入', new_number: 7, number: 5 },
  { id: 2, type: 3, finish: false, name: '下单', desc: '', new_number: 1, number: 3 },
] as AgentLevelTask[]

const openPopup = () => mount(Task, { props: { invShow: true, task }, global: { stubs: { teleport: true } } })

it('jumps to the place of a task, finished or not', async () => {
  const jumps = openPopup().findAll('.app-button')
  expect(jumps.map((button) => button.text())).toEqual(['已完成', '去完成'])
  await jumps[0]!.trigger('click')
  expect(openPage).toHaveBeenCalledExactlyOnceWith('/pages/share/invite_friend/index')
  await jumps[1]!.trigger('click')
  expect(switchTab).toHaveBeenCalledExactlyOnceWith(HOME)
})

it('asks to be closed for the help, which outlasts the panel until it is dismissed', async () => {
  const popup = openPopup()
  await popup.get('[aria-label=任务说明]').trigger('click')
  expect(popup.emitted('invClose')).toHaveLength(1)
  await popup.setProps({ invShow: false })
  expect(popup.get('.illustrate').text()).toBe('好友绑定后计入')
  await popup.get('[aria-label=关闭说明]').trigger('click')
  expect(popup.find('.illustrate').exists()).toBe(false)
})
