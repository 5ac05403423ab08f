import type { Rolldown } from 'vite'

const within =
  (...paths: string[]) =>
  (id: string) =>
    paths.some((path) => id.replaceAll('\\', '/').includes(path))

const WIDELY_USED = ['api', 'components', 'features/goods', 'mixins', 'platform', 'services', 'utils']

/**
 * Left alone, the bundler gives almost every shared module a file of its own, and a screen then costs dozens
 * of requests. A group takes its modules' imports along, unless an earlier group has them.
 */
export const CHUNK_GROUPS: Rolldown.CodeSplittingGroup[] = [
  { name: 'app', tags: ['$initial'] },
  { name: 'icons', test: within('~icons/'), minShareCount: 2 },
  { name: 'common', test: within(...WIDELY_USED.map((folder) => `/src/${folder}/`)), minShareCount: 5 },
  { name: 'sku', test: within('/src/features/sku/'), minShareCount: 3 },
  {
    name: 'blocks',
    test: within('/src/features/designer/blocks/', '/src/features/designer/shared/'),
    includeDependenciesRecursively: false,
  },
]
