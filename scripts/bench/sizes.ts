/*
 * Adds up the gzipped script that the floor, the home tab and the heaviest pages need, from the
 * builds on disk and without opening a browser. `readBuild` turns a build's manifest into a lookup
 * of chunks, their static imports and their sizes. `sizes` then charges each page only for what
 * the home tab has not already loaded.
 */
import { readFileSync } from 'node:fs'
import path from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Manifest } from 'vite'
import type { Figure } from './figures'
import type { Bench } from './phone'

/** The home tab comes with the app's own script. */
const APP = 'index.html'
/** Every other page is found through a table, which counts towards its script. */
const tableOf = (page: string) => `src/app/screens/${page.includes('/merchant/') ? 'staff' : 'shop'}.ts`
/**
 * The group keeps the path without `src/` and `.vue`, as in `pages/goods_details/index`. File
 * names that begin with a capital do not match.
 */
const PAGE_FILE = /^src\/(pages\/(.+\/)?[a-z]\w*)\.vue$/

function readBuild(folder: string) {
  const read = (file: string) => readFileSync(path.join(folder, file))
  const manifest: Manifest = JSON.parse(read('.vite/manifest.json').toString())

  function chunkOf(key: string) {
    // A key that has moved stops the measurement here instead of counting as nothing.
    if (!manifest[key]) throw new Error(`The build has no chunk for ${key}.`)
    return manifest[key]
  }

  /** The chunks that must arrive before these can run, themselves included. */
  function neededBy(keys: string[]): string[] {
    const needed = new Set(keys)
    // A Set's loop also reaches members added while it runs, so this follows imports of imports.
    // Chunks already present are not added again, so shared or circular imports still end.
    for (const key of needed) chunkOf(key).imports?.forEach((each) => needed.add(each))
    return [...needed]
  }

  const kilobytes = (keys: string[]) =>
    keys.reduce((sum, key) => sum + gzipSync(read(chunkOf(key).file)).length / 1000, 0)

  return { keys: Object.keys(manifest), neededBy, kilobytes }
}

export async function sizes(bench: Bench): Promise<Figure[]> {
  const floor = readBuild(bench.floor.folder)
  const { keys, neededBy, kilobytes } = readBuild(bench.app.folder)
  const home = neededBy([APP])
  // If a page and its table need 45 kB, of which 15 kB came with the home tab, its figure is 30.
  const heaviest = keys
    .filter((key) => PAGE_FILE.test(key))
    .map((key) => ({
      what: `further script for ${key.replace(PAGE_FILE, '$1')}`,
      value: kilobytes(neededBy([tableOf(key), key]).filter((chunk) => !home.includes(chunk))),
    }))
    .sort((a, b) => b.value - a.value)
    .slice(0, 3)

  return [
    { what: 'gzipped script of the floor', value: floor.kilobytes(floor.keys) },
    { what: 'gzipped script for the home tab before its blocks', value: kilobytes(home), target: 120 },
    ...heaviest.map((route) => ({ ...route, target: 60 })),
  ].map((figure) => ({ ...figure, unit: 'kB' }))
}
