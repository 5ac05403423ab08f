import { computed, reactive, ref, watch } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { sameId } from '@/utils/values'

interface Branching<Node> {
  children?: Node[] | null
}

/** The ids in a text such as "3,7,3", without repeats. */
export const idsIn = (text: unknown): number[] =>
  [
    ...new Set(
      String(text ?? '')
        .split(',')
        .map(Number),
    ),
  ].filter(Boolean)

/** The node with this id, at any level. */
export function findNode<Node extends Branching<Node> & { id: Id }>(tree: Node[], id: Id): Node | undefined {
  for (const node of tree) {
    const found = sameId(node.id, id) ? node : findNode(recordsOf(node.children), id)
    if (found) return found
  }
}

/** Three columns over a tree, with a cursor in each of the first two. */
export function useTreeColumns<Node extends Branching<Node>>(tree: () => Node[] | undefined) {
  const cursors = ref<[number, number]>([0, 0])

  const columns = computed((): Node[][] => {
    const first = recordsOf(tree())
    const second = recordsOf(first[cursors.value[0]]?.children)
    return second.length ? [first, second, recordsOf(second[cursors.value[1]]?.children)] : [first, second]
  })

  watch(tree, (nodes) => {
    const [first = [], second = []] = columns.value
    if (!nodes) return
    if (cursors.value[0] >= first.length) cursors.value = [0, 0]
    else if (cursors.value[1] >= second.length) cursors.value[1] = 0
  })

  function moveTo(level: number, index: number) {
    if (level === 0) cursors.value = [index, 0]
    if (level === 1) cursors.value[1] = index
  }

  /** A row with the nodes above it, top level first. */
  const pathTo = (level: number, index: number): Node[] =>
    [...cursors.value.slice(0, level), index].flatMap((row, column) => columns.value[column]?.[row] ?? [])

  return reactive({ cursors, columns, moveTo, pathTo })
}
