import type { CapacitorConfig } from '@capacitor/cli'
import { manifest, nativeSettings } from './native/manifest'

const { appId, wechatAppId, wechatUniversalLink } = nativeSettings(process.env)

export default {
  appId,
  appName: manifest.name,
  webDir: 'dist',
  backgroundColor: manifest.background,
  // In a debug build the bridge would log each native request, with its token and passwords.
  loggingBehavior: 'none',
  // The pages keep clear of the safe areas themselves.
  ios: { contentInset: 'never' },
  plugins: {
    StatusBar: {
      overlaysWebView: manifest.statusBar.immersive,
      // The plugin names a style after the page behind the bar, not after the bar's text.
      style: manifest.statusBar.darkText ? 'LIGHT' : 'DARK',
      backgroundColor: manifest.statusBar.background,
    },
    ShopProviders: { wechatAppId, wechatUniversalLink },
  },
} satisfies CapacitorConfig
