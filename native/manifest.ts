/** The one description of the phone app. `npm run native` writes it into both projects. */
export const manifest = {
  name: '禾岚食品优选',
  description: '禾岚食品优选',
  versionName: '1.0.0',
  versionCode: 100,
  background: '#F8F8F8',
  statusBar: { immersive: true, darkText: true, background: '#000000' },

  android: {
    minSdk: 23,
    targetSdk: 34,
    /** The oldest Chrome that the release is built for. */
    minWebView: 87,
    abis: ['armeabi-v7a', 'arm64-v8a'],
    permissions: [
      'ACCESS_COARSE_LOCATION',
      'ACCESS_FINE_LOCATION',
      'ACCESS_NETWORK_STATE',
      'ACCESS_WIFI_STATE',
      'INTERNET',
      'CAMERA',
      'FLASHLIGHT',
      'READ_EXTERNAL_STORAGE',
      'READ_MEDIA_IMAGES',
      'WRITE_EXTERNAL_STORAGE',
      'VIBRATE',
      'WAKE_LOCK',
    ],
    features: ['android.hardware.camera', 'android.hardware.camera.autofocus'],
    /** The providers' apps, which Android hides from an app that does not name them. */
    providerPackages: ['com.tencent.mm', 'com.eg.android.AlipayGphone'],
  },

  ios: {
    usageTexts: {
      NSLocationWhenInUseUsageDescription: '根据客户地理位置推荐最近门店',
      // Never shown, but the App Store wants it of any app that holds the location plugin.
      NSLocationAlwaysAndWhenInUseUsageDescription: '根据客户地理位置推荐最近门店',
      NSPhotoLibraryUsageDescription: '用于选择图片上传头像、评价、售后凭证',
      NSPhotoLibraryAddUsageDescription: '用于保存图片到相册（分享海报、收款二维码）',
      NSCameraUsageDescription: '用于拍摄头像、扫码识别商品或门店码',
      // The system's video picker offers to record, and ends an app that lacks this text.
      NSMicrophoneUsageDescription: '用于拍摄商品视频时录制声音',
    },
    /** Why the plugins use these interfaces, in Apple's codes: for the app's own files and settings only. */
    accessReasons: { FileTimestamp: 'C617.1', UserDefaults: 'CA92.1' },
    providerSchemes: ['weixin', 'weixinULAPI', 'weixinURLParamsAPI', 'alipay', 'alipays'],
  },
} as const

export type NativeSettings = ReturnType<typeof nativeSettings>

/** What differs from one publisher to the next; .env.example describes each value. */
export function nativeSettings(env: Record<string, string | undefined>) {
  const read = (name: string, form: RegExp) => {
    const value = env[name] ?? ''
    // The value may be a secret, so the message leaves it out.
    if (value && !form.test(value)) throw new Error(`${name} is malformed. See .env.example.`)
    return value
  }
  const wechatRelay = read('WECHAT_SIGN_ON_RELAY', /^https:\/\/\S+$/)
  return {
    appId: read('APP_ID', /^[a-z]\w*(\.[a-z]\w*)+$/i) || 'com.helan.shop',
    linksDomain: read('APP_LINKS_DOMAIN', /^[a-z\d-]+(\.[a-z\d-]+)+$/i),
    wechatAppId: read('WECHAT_APP_ID', /^\w+$/),
    wechatUniversalLink: read('WECHAT_UNIVERSAL_LINK', /^https:\/\/[^\s?#]+\/$/),
    wechatRelay,
    // A relay makes the secret needless, and then it stays out of the app.
    wechatSecret: wechatRelay ? '' : read('WECHAT_APP_SECRET', /^\w+$/),
    amapKeyAndroid: read('AMAP_KEY_ANDROID', /^[\da-f]{32}$/i),
    amapKeyIos: read('AMAP_KEY_IOS', /^[\da-f]{32}$/i),
  }
}
