import { existsSync, readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'
import type { CapacitorConfig } from '@capacitor/cli'
import { manifest, nativeSettings } from './native/manifest'

// Capacitor's own commands, such as `npx cap sync`, read no settings file. These are the build's, in its order.
const files = ['.env', '.env.local', '.env.production', '.env.production.local']
  .filter((file) => existsSync(file))
  .map((file) => parseEnv(readFileSync(file, 'utf8')))
const { appId, wechatAppId, wechatUniversalLink, wechatRelay, wechatSecret } = nativeSettings(
  Object.assign({}, ...files, process.env),
)

const packages = Object.keys(JSON.parse(readFileSync('package.json', 'utf8')).dependencies)

export default {
  appId,
  appName: manifest.name,
  webDir: 'dist',
  backgroundColor: manifest.background,
  // In a debug build the bridge would log each native request, with its token and passwords.
  loggingBehavior: 'none',
  server: { errorPath: 'update-web-view.html' },
  android: { minWebViewVersion: manifest.android.minWebView },
  ios: {
    // The pages keep clear of the safe areas themselves.
    contentInset: 'never',
    // iOS makes room for its keyboard unaided, and the plugin would hide the bar with "Done".
    includePlugins: packages.filter((name) => name !== '@capacitor/keyboard'),
  },
  plugins: {
    // Relays `fetch` through the shell, which src/platform/network.ts needs on iOS.
    CapacitorHttp: { enabled: true },
    // Under an overlaid status bar, Android leaves the keyboard lying over the page.
    Keyboard: { resizeOnFullScreen: true },
    StatusBar: {
      overlaysWebView: manifest.statusBar.immersive,
      // The plugin names a style after the page behind the bar, not after the bar's text.
      style: manifest.statusBar.darkText ? 'LIGHT' : 'DARK',
      backgroundColor: manifest.statusBar.background,
    },
    ShopProviders: { wechatAppId, wechatUniversalLink, wechatRelay, wechatSecret, returnScheme: appId },
  },
} satisfies CapacitorConfig
