import { once } from 'node:events'
import { mkdtempSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import path from 'node:path'
import { getMimeType } from 'hono/utils/mime'
import { OWN_SCRIPTS } from './policy'

export interface AppServer {
  url: string
  close(): unknown
}

/** The origin that a test build is made with. Serving it swaps in a running demo shop's. */
const STAND_IN_ORIGIN = 'http://127.0.0.1:9999'

/** The demo shop plays the providers through a script of its own, which the policy must admit. */
function withProviders(html: string, shopOrigin: string) {
  const script = `${shopOrigin}/demo/providers.js`
  return html
    .replace(OWN_SCRIPTS, `$& ${script}`)
    .replace('</head>', `<script async src="${script}"></script></head>`)
}

export const scratchFolder = () => mkdtempSync(path.join(tmpdir(), 'helan-'))

/** Serves the app from its sources, so that edits show at once, and returns its address. */
export async function serveSources(shopOrigin: string): Promise<string> {
  const vite = await import('vite')
  process.env.VITE_SERVER_ORIGIN = shopOrigin
  process.env.VITE_SOCKET_URL = ''
  const server = await vite.createServer({
    logLevel: 'warn',
    // Compiled ahead, or each page would stay blank for a moment on its first visit.
    server: { host: '127.0.0.1', warmup: { clientFiles: ['src/main.ts', 'src/pages/**/index.vue'] } },
    plugins: [{ name: 'demo-providers', transformIndexHtml: (html) => withProviders(html, shopOrigin) }],
  })
  await server.listen()
  return server.resolvedUrls?.local[0] ?? ''
}

/**
 * Makes a production build for `serveBuild` in a scratch folder, and returns the folder.
 * A `debug` build keeps its names and Vue's warnings.
 */
export async function buildForDemo({ debug = false } = {}): Promise<string> {
  const vite = await import('vite')
  const outDir = scratchFolder()
  process.env.VITE_SERVER_ORIGIN = STAND_IN_ORIGIN
  process.env.VITE_SOCKET_URL = ''
  if (debug) process.env.NODE_ENV = 'development'
  const build = { outDir, emptyOutDir: true, manifest: true, minify: !debug, reportCompressedSize: false }
  await vite.build({ logLevel: 'warn', build })
  return outDir
}

/** Serves a production build against one demo shop, on a free port. Each file first waits for `lag`. */
export async function serveBuild(
  folder: string,
  shopOrigin: string,
  lag?: () => Promise<unknown>,
): Promise<AppServer> {
  async function contentOf(file: string) {
    await lag?.()
    const bytes = await readFile(path.join(folder, file))
    if (file.endsWith('.html')) return withProviders(bytes.toString(), shopOrigin)
    return file.endsWith('.js') ? bytes.toString().replaceAll(STAND_IN_ORIGIN, shopOrigin) : bytes
  }

  const server = createServer((request, response) => {
    const file = new URL(request.url ?? '/', 'http://app').pathname.replace(/^\/$/, '/index.html')
    contentOf(file).then(
      (body) =>
        response
          .writeHead(200, { 'content-type': getMimeType(file), 'cache-control': 'max-age=3600' })
          .end(body),
      () => response.writeHead(404).end(),
    )
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    close: () => server.close().closeAllConnections(),
  }
}
