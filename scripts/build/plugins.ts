import type { Plugin as PostcssPlugin } from 'postcss'
import type { HtmlTagDescriptor, Plugin } from 'vite'

/** Turns rpx into rem. The root font size makes 1rem a 7.5th of the app's width, which is 100rpx. */
export const rpxToRem: PostcssPlugin = {
  postcssPlugin: 'rpx-to-rem',
  Declaration(declaration) {
    if (!declaration.value.includes('rpx')) return
    declaration.value = declaration.value.replace(/(\d*\.?\d+)rpx\b/g, (_, size) => `${size / 100}rem`)
  },
}

const VANT_IMPORT = /import\s*\{([^}]+)\}\s*from\s*["']vant["']/g

/** Adds the style sheet of each component that a module imports from Vant. */
export function vantStyles(): Plugin {
  return {
    name: 'vant-styles',
    enforce: 'post',
    transform: {
      filter: { id: { include: /\.(ts|vue)($|\?)/, exclude: /node_modules/ }, code: 'vant' },
      handler(code) {
        const styles = [...code.matchAll(VANT_IMPORT)]
          .flatMap(([, names = '']) => names.split(','))
          .map((name) => name.trim().split(' ')[0]?.replace(/^show/, '') ?? '')
          .filter((name) => /^[A-Z]/.test(name))
          .map((name) => name.replace(/\B[A-Z]/g, '-$&').toLowerCase())
          .map((folder) => `import 'vant/es/${folder}/style/index.mjs'`)
        return styles.length ? { code: [code, ...styles].join('\n'), map: null } : null
      },
    },
  }
}

/**
 * Has newer Chromiums compile each script on another thread while it loads, rather than function by function
 * in the middle of a tap. The hint counts only on the first line, so it is added after everything else.
 */
export const compileAhead = (): Plugin => ({
  name: 'compile-ahead',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type === 'chunk') file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
      }
    },
  },
})

const asTag = (file: string): HtmlTagDescriptor =>
  file.endsWith('.js')
    ? { tag: 'script', attrs: { type: 'module', crossorigin: true, src: `/${file}` }, injectTo: 'head' }
    : { tag: 'link', attrs: { rel: 'stylesheet', crossorigin: true, href: `/${file}` }, injectTo: 'head' }

/**
 * Names in the page itself what the app's own script imports, and the blocks' files. They are then fetched and
 * compiled beside that script, and the home tab does not have to wait for them. They stand there as scripts: Safari
 * never asks again for one whose `modulepreload` has failed.
 */
export const scriptsAhead = (): Plugin => ({
  name: 'scripts-ahead',
  config: () => ({
    build: {
      modulePreload: {
        resolveDependencies: (_file, files, { hostType }) => (hostType === 'html' ? [] : files),
      },
    },
  }),
  transformIndexHtml(_html, { bundle = {}, chunk }) {
    const blocks = Object.keys(bundle).filter((file) => /^assets\/blocks-[\w-]+\.(js|css)$/.test(file))
    return [...(chunk?.imports ?? []), ...blocks].map(asTag)
  },
})
