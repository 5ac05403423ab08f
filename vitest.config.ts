import { defineConfig, mergeConfig } from 'vitest/config'
import viteConfig from './vite.config.ts'

export default defineConfig((env) =>
  mergeConfig(viteConfig(env), {
    test: {
      include: ['{src,scripts,native,demo-shop}/**/*.test.ts'],
      environment: 'jsdom',
      env: { VITE_SERVER_ORIGIN: 'https://shop.test', TZ: 'Asia/Shanghai' },
      server: { deps: { inline: ['vant'] } },
      testTimeout: 30_000,
    },
  }),
)
