import type { Plugin as PostcssPlugin } from 'postcss'
import type { Plugin } from 'vite'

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

/** The files that `index.html` names: the app's own script, its runtime and the designed blocks. */
const NAMED_AHEAD = /^assets\/(index|rolldown-runtime|blocks)-[\w-]+\.(js|css)$/

/**
 * Names in the page itself what the app's own script and the home tab wait for. It is then fetched and compiled beside
 * that script. It stands there as scripts, and no page preloads it again: Safari never asks again for a script whose
 * `modulepreload` has failed.
 */
export const scriptsAhead = (): Plugin => ({
  name: 'scripts-ahead',
  config: () => ({
    build: {
      modulePreload: {
        resolveDependencies: (_file, files, { hostType }) =>
          hostType === 'html' ? [] : files.filter((file) => file.endsWith('.css') || !NAMED_AHEAD.test(file)),
      },
    },
  }),
  transformIndexHtml: (html, { bundle = {} }) =>
    Object.keys(bundle)
      .filter((file) => NAMED_AHEAD.test(file) && !html.includes(file))
      .map((file) =>
        file.endsWith('.js')
          ? { tag: 'script', attrs: { type: 'module', crossorigin: true, src: `/${file}` }, injectTo: 'head' }
          : {
              tag: 'link',
              attrs: { rel: 'stylesheet', crossorigin: true, href: `/${file}` },
              injectTo: 'head',
            },
      ),
})
