import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import icons from 'unplugin-icons/vite'
import { defineConfig, loadEnv } from 'vite'
import { CHUNK_GROUPS } from './scripts/build/chunks.ts'
import { compileAhead, rpxToRem, scriptsAhead, vantStyles } from './scripts/build/plugins.ts'
import { contentPolicy } from './scripts/build/policy.ts'
import { checkScreens } from './scripts/build/screens.ts'
import { checkSettings } from './scripts/build/settings.ts'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig(({ command, mode }) => {
  checkScreens()
  if (command === 'build') checkSettings(loadEnv(mode, folder('.')))

  return {
    plugins: [
      vue({
        features: { optionsAPI: false },
        // A picture in `public/` needs no import, which the unit tests could not follow on Windows.
        template: { transformAssetUrls: { includeAbsolute: false } },
      }),
      icons({ scale: 1, defaultClass: 'icon', compiler: 'vue3' }),
      vantStyles(),
      compileAhead(),
      scriptsAhead(),
      contentPolicy(),
    ],
    resolve: { alias: { '@': folder('src'), '#demo': folder('demo-shop') } },
    css: { postcss: { plugins: [rpxToRem] } },
    build: {
      target: ['chrome87', 'safari14'],
      rolldownOptions: { output: { codeSplitting: { groups: CHUNK_GROUPS } } },
    },
    // Named ahead, so that opening a page for the first time never reloads the app in development.
    optimizeDeps: {
      noDiscovery: true,
      include: [
        'vue',
        'pinia',
        'vant',
        '@vueuse/core',
        'barcode-detector/ponyfill',
        'big.js',
        'dayjs',
        'dompurify',
        'echarts/charts',
        'echarts/components',
        'echarts/core',
        'echarts/renderers',
        'fflate',
        'gcoord',
        'uqr',
      ],
    },
  }
})
