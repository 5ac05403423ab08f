import { readdirSync, readFileSync, statSync } from 'node:fs'
import path from 'node:path'

const ROOT = path.resolve(import.meta.dirname, '../..')
const SOURCE = path.join(ROOT, 'src')
const LAYERS = [
  'app',
  'pages',
  'features',
  'components',
  'composables',
  'services',
  'store',
  'api',
  'utils',
  'platform',
  'styles',
]

/** The position of a file's layer, top first. Files directly in src/ stand above every layer. */
const depthOf = (file) => LAYERS.indexOf(path.relative(SOURCE, file).split(path.sep)[0])

const STATIC_IMPORT = /^(?:import|export) [^'=]*'([^']+)'/gm

/** The path that a specifier names, without its ending; null for a package. */
function targetOf(file, specifier) {
  if (specifier.startsWith('@/')) return path.join(SOURCE, specifier.slice(2))
  return specifier.startsWith('.') ? path.resolve(path.dirname(file), specifier) : null
}

const statOf = (file) => statSync(file, { throwIfNoEntry: false })
const fileAt = (target) =>
  target && [`${target}.ts`, target, path.join(target, 'index.ts')].find((file) => statOf(file)?.isFile())

/** An editor lints for as long as it is open, so an entry holds only until its file changes. */
const knownImports = new Map()

function importsOf(file) {
  const changed = statOf(file)?.mtimeMs
  if (changed && knownImports.get(file)?.changed !== changed) {
    const statements = [...readFileSync(file, 'utf8').matchAll(STATIC_IMPORT)]
    const files = statements.flatMap(([, specifier]) => fileAt(targetOf(file, specifier)) ?? [])
    knownImports.set(file, { changed, files })
  }
  return knownImports.get(file)?.files ?? []
}

/** The chain of imports that leads from one file to another, if there is one. */
function chainOf(from, to, seen) {
  if (from === to) return [to]
  if (seen.has(from)) return null
  seen.add(from)
  for (const next of importsOf(from)) {
    const chain = chainOf(next, to, seen)
    if (chain) return [from, ...chain]
  }
  return null
}

function circleOf(file, specifier, seen) {
  const target = fileAt(targetOf(file, specifier))
  const chain = target && chainOf(target, file, seen)
  return chain && `This import leads back here: ${chain.map((link) => path.relative(ROOT, link)).join(' → ')}`
}

/** The nearest folder with a page's own file, which begins with a small letter. */
function pageFolderOf(file) {
  const folder = path.dirname(file)
  const holdsPage = readdirSync(folder).some((name) => /^[a-z].*\.vue$/.test(name))
  return holdsPage || folder === SOURCE ? folder : pageFolderOf(folder)
}

function faultOf(file, specifier) {
  if (specifier.startsWith('@capacitor')) {
    return LAYERS[depthOf(file)] === 'platform' ? null : 'Only src/platform knows the phone shell.'
  }
  if (specifier.startsWith('#demo')) return 'The app never imports the demo shop.'
  const target = targetOf(file, specifier)
  if (!target) return null

  const [from, to] = [depthOf(file), depthOf(target)]
  if (to < from) return `${LAYERS[from]}/ may not import from ${LAYERS[to] ?? 'above it'}.`
  if (LAYERS[from] === 'pages' && from === to && !target.startsWith(pageFolderOf(file) + path.sep)) {
    return "A page never imports another page's files; what two pages share belongs in features/."
  }
  return null
}

/** A lint rule that reports whatever `faultIn` says of an import. */
const importRule = (faultIn) => ({
  meta: { type: 'problem', schema: [] },
  create(context) {
    const seen = new Set()
    function check({ type, source }) {
      if (typeof source?.value !== 'string') return
      const message = faultIn(context.filename, source.value, { seen, isLazy: type === 'ImportExpression' })
      if (message) context.report({ node: source, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    }
  },
})

export const importRules = {
  /** An import points only down the list of layers. */
  direction: importRule(faultOf),
  /** No chain of imports leads back to its start. */
  'no-circle': importRule((file, specifier, { seen, isLazy }) => !isLazy && circleOf(file, specifier, seen)),
}
