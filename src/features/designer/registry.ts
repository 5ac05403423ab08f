import { shallowReactive, type Component } from 'vue'
import type { DiyBlock } from '@/api/diy'

/** The block named `goodList` is the file `blocks/goodList/GoodList.vue`. */
const files = import.meta.glob<Component>('./blocks/*/*.vue', { import: 'default' })
const fileOf = (name: string) => files[`./blocks/${name}/${name.charAt(0).toUpperCase()}${name.slice(1)}.vue`]

/** The blocks whose code has arrived, by name. */
export const blockComponents = shallowReactive(new Map<string, Component>())

async function loadBlock(name: string) {
  const load = fileOf(name)
  if (load && !blockComponents.has(name)) blockComponents.set(name, await load())
}

/** Fetches the code of those blocks that a page draws. One that fails is tried again with the next design. */
export const preloadBlocks = (blocks: readonly DiyBlock[], names: readonly string[]) =>
  Promise.allSettled(names.filter((name) => blocks.some((block) => block.name === name)).map(loadBlock))
