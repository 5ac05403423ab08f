import type { Rolldown } from 'vite'

const within =
  (...paths: string[]) =>
  (id: string) =>
    paths.some((path) => id.replaceAll('\\', '/').includes(path))

const WIDELY_USED = ['api', 'components', 'features/goods', 'composables', 'platform', 'services', 'utils']

const isBlock = within('/src/features/designer/blocks/', '/src/features/designer/shared/')

/** The entry, and what the home tab's blocks are built from. How many screens share a module plays no part. */
function belongsToApp(id: string, modules: Rolldown.ChunkingContext) {
  const module = modules.getModuleInfo(id)
  if (!module || isBlock(id) || id.includes('/node_modules/')) return false
  return module.isEntry || module.importers.some(isBlock)
}

/**
 * Left alone, the bundler gives almost every shared module a file of its own, and a screen then costs dozens
 * of requests. A group takes its modules' imports along, unless an earlier group has them.
 */
export const CHUNK_GROUPS: Rolldown.CodeSplittingGroup[] = [
  { debugName: 'app', name: (id, modules) => (belongsToApp(id, modules) ? 'app' : null) },
  { name: 'blocks', test: isBlock },
  { name: 'icons', test: within('~icons/'), minShareCount: 3 },
  { name: 'staff-calls', test: within('/src/api/staff/'), includeDependenciesRecursively: false },
  { name: 'report-calls', test: within('/src/api/report/'), includeDependenciesRecursively: false },
  {
    name: 'uploads',
    test: within('/src/services/upload', '/src/api/upload', '/media/images', '/media/PictureUploader'),
    includeDependenciesRecursively: false,
  },
  { name: 'common', test: within(...WIDELY_USED.map((folder) => `/src/${folder}/`)), minShareCount: 8 },
  { name: 'sku', test: within('/src/features/sku/'), minShareCount: 3 },
]
