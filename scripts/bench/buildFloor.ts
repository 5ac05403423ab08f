import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { build } from 'vite'
import { scratchFolder } from '../build/app-server'
import { vantStyles } from '../build/plugins'

/** Builds the bare page in floor/ into a scratch folder, and returns the folder. */
export async function buildFloor(): Promise<string> {
  const outDir = scratchFolder()
  await build({
    configFile: false,
    root: fileURLToPath(new URL('floor', import.meta.url)),
    logLevel: 'warn',
    plugins: [vue({ features: { optionsAPI: false } }), vantStyles()],
    build: { outDir, emptyOutDir: true, manifest: true, target: ['chrome87', 'safari14'] },
  })
  return outDir
}
