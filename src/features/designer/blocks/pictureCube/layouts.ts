import type { ImageSize } from '@/platform/media/imageSize'
import { heightAt } from '../../shared/usePictureSize'

export interface Cell {
  /** "own": by the picture's proportions; "measured": the block's `imageH`; "cell": what the grid leaves. */
  height: 'own' | 'measured' | 'cell'
  /** Covers its box, whatever the picture's own setting. */
  cover?: boolean
  /** Its loaded size serves when the size query has given none. */
  reports?: boolean
}

export interface Layout {
  /** The rows of the grid, with "a" for the first picture; without them, any number of pictures in `columns`. */
  areas?: string[]
  columns?: number
  /** The heights of the rows, as shares of `imageH`. */
  rows?: number[]
  noRowGap?: boolean
  /** One for each picture, or one for all. */
  cells: Cell[]
  /** The index of the picture that gives `imageH`; by default the first. */
  measures?: number
  /** The width for which `imageH` is reckoned; by default the window's. */
  width?: number
}

const own: Cell = { height: 'own' }
const cell: Cell = { height: 'cell' }
const measured: Cell = { height: 'measured' }
const reporting: Cell = { height: 'measured', reports: true }
const leading: Cell = { ...reporting, cover: true }

/** By `styleConfig`. The option after the last is the free layout. */
export const LAYOUTS: Layout[] = [
  { columns: 1, cells: [own] },
  { columns: 2, noRowGap: true, cells: [reporting] },
  { columns: 3, noRowGap: true, cells: [reporting], width: 250 },
  { areas: ['a b', 'c c'], cells: [leading, reporting, own] },
  { areas: ['a a', 'b c'], cells: [own, leading, measured], measures: 1 },
  { areas: ['a b', 'a c'], cells: [leading, cell, cell] },
  { areas: ['a c', 'b c'], cells: [{ ...measured, cover: true }, measured, cell] },
  { columns: 2, cells: [reporting] },
  {
    areas: ['a a a b b b', 'c c d d e e'],
    rows: [1, 2 / 3],
    cells: [{ ...leading, height: 'cell' }, cell, { ...cell, cover: true }, cell, cell],
  },
  { areas: ['a a b b', 'a a c d'], cells: [leading, cell, cell, cell] },
  { areas: ['a'], cells: [own] },
]

const AREA_NAMES = 'abcde'

/** The pictures that a layout has room for, each with its cell. */
export const place = <Picture>({ areas, cells }: Layout, pictures: Picture[]) =>
  pictures.flatMap((picture, index) => {
    const found = cells[areas ? index : 0]
    return found ? [{ picture, cell: found, area: areas && AREA_NAMES[index] }] : []
  })

/** The rows of the grid that hold at least one of so many pictures. */
export const filledRows = (areas: string[], count: number): string[] =>
  areas.filter((row) => [...AREA_NAMES.slice(0, count)].some((name) => row.includes(name)))

/** `imageH` in rpx. Designs rely on the window's width counting in px here, though the side space is in rpx. */
export const measuredHeight = (layout: Layout, size: ImageSize, windowWidth: number, side: number): number =>
  Math.max(0, heightAt((layout.width ?? windowWidth) - 2 * side, size))
