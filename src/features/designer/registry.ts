import { shallowRef } from 'vue'

const blocks = shallowRef<typeof import('./blocks')>()

/** A block's component, once the blocks' code has arrived. It is reactive. */
export const blockComponent = (name: string) => blocks.value?.blockNamed(name)

/** Fetches the code of all blocks. After a failure it is tried again with the next design. */
export async function preloadBlocks(): Promise<void> {
  if (!blocks.value) blocks.value = await import('./blocks').catch(() => blocks.value)
}
