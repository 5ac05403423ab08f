/*
 * Mounts a page of four blocks and checks that one failing block does not take the others down
 * with it.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { h, type Component } from 'vue'
import DesignBlocks from './DesignBlocks.vue'

it('leaves out a block that throws or that the page does not draw, and keeps the others', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const own = new Map<string, Component>([
    ['sound', () => h('p', '完好')],
    ['broken', () => JSON.parse('{')],
  ])
  // `videos` is missing from `names`, and `constructor` sits on the prototype of plain objects,
  // where a careless lookup would find it.
  const blocks = ['broken', 'videos', 'constructor', 'sound'].map((name) => ({ name }))
  const page = mount(DesignBlocks, { props: { blocks, names: ['richText'], own } })
  await flushPromises()
  expect(page.findAll('[data-block]').map((block) => block.text())).toEqual(['完好'])
})
