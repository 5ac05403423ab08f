import path from 'node:path'

const SOURCE = path.resolve(import.meta.dirname, '../../src')
const LAYERS = [
  'app',
  'pages',
  'features',
  'components',
  'mixins',
  'services',
  'store',
  'api',
  'utils',
  'platform',
  'styles',
]

/** The position of a file's layer, top first. Files directly in src/ stand above every layer. */
const depthOf = (file) => LAYERS.indexOf(path.relative(SOURCE, file).split(path.sep)[0])

function faultOf(file, specifier) {
  if (specifier.startsWith('@capacitor')) {
    return LAYERS[depthOf(file)] === 'platform' ? null : 'Only src/platform knows the phone shell.'
  }
  if (specifier.startsWith('#demo')) return 'The app never imports the demo shop.'
  if (!specifier.startsWith('@/') && !specifier.startsWith('.')) return null

  const target = specifier.startsWith('@/')
    ? path.join(SOURCE, specifier.slice(2))
    : path.resolve(path.dirname(file), specifier)
  const [from, to] = [depthOf(file), depthOf(target)]
  if (to < from) return `${LAYERS[from]}/ may not import from ${LAYERS[to] ?? 'above it'}.`
  if (LAYERS[from] === 'pages' && from === to && specifier.startsWith('@/')) {
    return "A page never imports another page's files; what two pages share belongs in features/."
  }
  if (LAYERS[from] === 'pages' && specifier.startsWith('../..')) {
    return "A page's own files lie beside it; what two pages share belongs in features/."
  }
  return null
}

/** Lint rule: an import points only down the list of layers. */
export const importDirection = {
  meta: { type: 'problem', schema: [] },
  create(context) {
    function check({ source }) {
      const message = typeof source?.value === 'string' && faultOf(context.filename, source.value)
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    }
  },
}
