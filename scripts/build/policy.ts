import type { Plugin } from 'vite'

export const OWN_SCRIPTS = "script-src 'self'"

/**
 * No inline or foreign script, no objects, no <base>. The scanner's WebAssembly needs 'unsafe-eval', because
 * the oldest web views do not know the narrower 'wasm-unsafe-eval'.
 */
const POLICY = `${OWN_SCRIPTS} 'unsafe-eval'; object-src 'none'; base-uri 'none'`

/**
 * Gives a build its Content-Security-Policy. It binds only what follows it, and so spares the shell's bridge,
 * which older Android web views get as an inline script right after `<head>`.
 */
export const contentPolicy = (): Plugin => ({
  name: 'content-policy',
  apply: 'build',
  transformIndexHtml: (html) =>
    html.replace(
      /<meta charset.*>/,
      `$&\n    <meta http-equiv="Content-Security-Policy" content="${POLICY}" />`,
    ),
})
