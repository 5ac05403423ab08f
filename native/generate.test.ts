// @vitest-environment node
import { execFileSync } from 'node:child_process'
import {
  cpSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import plist from 'plist'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { APP_NAME } from '@/utils/config'
import { generateProjects } from './generate'
import { manifest, nativeSettings } from './manifest'

const root = mkdtempSync(join(tmpdir(), 'native-'))
const read = (file: string) => readFileSync(join(root, file), 'utf8')

const SETTINGS = {
  APP_ID: 'com.example.shop',
  APP_LINKS_DOMAIN: 'shop.example.com',
  WECHAT_APP_ID: 'wx0123',
  WECHAT_APP_SECRET: 'hush0123',
}
// On a Mac, the real `pod install` would go online.
const env = { ...process.env, CAPACITOR_COCOAPODS_PATH: 'true' }

beforeAll(async () => {
  for (const file of ['package.json', 'capacitor.config.ts', 'native/manifest.ts']) {
    cpSync(file, join(root, file))
  }
  symlinkSync(resolve('node_modules'), join(root, 'node_modules'), 'junction')
  mkdirSync(join(root, 'dist'))
  writeFileSync(join(root, 'dist/index.html'), 'the release')
  await generateProjects(root, { ...env, ...SETTINGS })
  // A publisher's later sync has the settings file alone, and must undo nothing.
  const lines = Object.entries(SETTINGS).map(([name, value]) => `${name}=${value}\n`)
  writeFileSync(join(root, '.env'), lines.join(''))
  execFileSync(process.execPath, ['node_modules/@capacitor/cli/bin/capacitor', 'sync'], {
    cwd: root,
    env,
    stdio: 'pipe',
  })
}, 120_000)

afterAll(() => rmSync(root, { recursive: true }))

test('the Android project holds the release and the manifest', () => {
  expect(read('android/app/src/main/assets/public/index.html')).toBe('the release')
  expect(read('android/app/src/main/res/values/strings.xml')).toContain(`"app_name">${APP_NAME}<`)
  expect(read('android/variables.gradle')).toMatch(/minSdkVersion = 23\n[^]*targetSdkVersion = 34\n/)

  const gradle = read('android/app/build.gradle')
  expect(gradle).toContain('applicationId "com.example.shop"')
  expect(gradle).toMatch(
    new RegExp(`versionCode ${manifest.versionCode}\\s+versionName "${manifest.versionName}"`),
  )
  expect(gradle).toContain("abiFilters 'armeabi-v7a', 'arm64-v8a'")

  const xml = read('android/app/src/main/AndroidManifest.xml')
  expect(xml).toContain('android:allowBackup="false"')
  expect(xml).toMatch(/<activity[^>]*screenOrientation="portrait"[^]*host="shop.example.com"[^]*<\/activity>/)
  expect(xml.match(/<uses-permission /g)).toHaveLength(12)
  expect(xml).toContain('"android.permission.CAMERA"')
  expect(xml).not.toContain('apikey')
  expect(xml.match(/android:path\w*=".*"/g)).toEqual(['android:path="/"', 'android:pathPrefix="/pages/"'])
})

test('the iOS project holds the release and the manifest', () => {
  expect(read('ios/App/App/public/index.html')).toBe('the release')
  expect(plist.parse(read('ios/App/App/Info.plist'))).toMatchObject({
    CFBundleDisplayName: APP_NAME,
    NSCameraUsageDescription: '用于拍摄头像、扫码识别商品或门店码',
    NSMicrophoneUsageDescription: expect.any(String),
    UISupportedInterfaceOrientations: ['UIInterfaceOrientationPortrait'],
    'UISupportedInterfaceOrientations~ipad': ['UIInterfaceOrientationPortrait'],
    CFBundleURLTypes: [{ CFBundleURLSchemes: ['com.example.shop', 'wx0123'] }],
  })
  expect(plist.parse(read('ios/App/App/App.entitlements'))).toMatchObject({
    'com.apple.developer.associated-domains': ['applinks:shop.example.com'],
  })

  const project = read('ios/App/App.xcodeproj/project.pbxproj')
  // Once for the debug build and once for the release.
  for (const setting of [`MARKETING_VERSION = ${manifest.versionName};`, 'CODE_SIGN_ENTITLEMENTS']) {
    expect(project.split(setting)).toHaveLength(3)
  }
})

test('Android registers the providers’ plugin before the bridge starts, and lets WeChat answer', () => {
  const java = 'android/app/src/main/java'
  expect(read(`${java}/com/example/shop/MainActivity.java`)).toMatch(
    /registerPlugin\(com\.helan\.providers\.ShopProvidersPlugin\.class\);\s+super\.onCreate[^]*setTextZoom\(100\)/,
  )
  expect(read('android/app/build.gradle')).toMatch(
    /^dependencies \{[^}]*wechat-sdk-android[^}]*alipaysdk-android/m,
  )

  const xml = read('android/app/src/main/AndroidManifest.xml')
  for (const name of ['WXEntryActivity', 'WXPayEntryActivity']) {
    const alias = `name="com.example.shop.wxapi.${name}" android:exported="true" android:targetActivity="(.*)"`
    const [, target] = xml.match(alias)!
    // An alias must follow the activity that it stands for.
    expect(xml).toMatch(new RegExp(`<activity\\s+android:name="${target}"[^]*${alias}`))
    expect(read(`${java}/${target!.replaceAll('.', '/')}.java`)).toContain('extends Activity')
  }
})

test('Xcode compiles the providers’ plugin, and packs the privacy manifest', () => {
  const project = read('ios/App/App.xcodeproj/project.pbxproj')
  /** The files of a build phase, found as Xcode finds them: through two identifiers each. */
  const filesOf = (phase: string) =>
    project
      .match(`isa = PBX${phase}BuildPhase;[^]*?files = \\(([^)]*)`)![1]!
      .match(/\w{24}/g)!
      .map((use) => project.match(`${use} .*fileRef = (\\w{24})`)![1])
      .map((file) => project.match(`${file} .*PBXFileReference.*path = (.*?);`)?.[1])

  const swift = readdirSync(join(root, 'ios/App/App')).filter((file) => file.endsWith('.swift'))
  expect(swift).toContain('ShopProvidersPlugin.swift')
  expect(filesOf('Sources').sort()).toEqual(swift.sort())
  expect(read(`ios/App/${project.match(/BRIDGING_HEADER = (.*);/)![1]}`)).toContain('WXApi.h')
  expect(read('ios/App/App/Base.lproj/Main.storyboard')).toContain('customClass="ShopViewController"')
  expect(read('ios/App/Podfile')).toMatch(/target 'App' do[^]*WechatOpenSDK[^]*AlipaySDK/)

  expect(filesOf('Resources')).toContain('PrivacyInfo.xcprivacy')
  expect(read('ios/App/App/PrivacyInfo.xcprivacy')).toMatch(/CategoryFileTimestamp[^]*CategoryUserDefaults/)
})

test('both halves of the plugin have the methods that the app calls', () => {
  const names = (file: string, pattern: RegExp) =>
    [...readFileSync(file, 'utf8').matchAll(pattern)].map(([, name]) => name)
  const called = names('src/platform/providers/plugin.ts', /^ {2}(?!addListener)(\w+)\(/gm)
  const swift = 'native/providers/ios/ShopProvidersPlugin.swift'

  expect(called).toContain('sendToWeChat')
  expect(
    names('native/providers/android/ShopProvidersPlugin.java', /@PluginMethod\s+public void (\w+)/g),
  ).toEqual(called)
  expect(names(swift, /CAPPluginMethod\(name: "(\w+)"/g)).toEqual(called)
  expect(names(swift, /@objc func (\w+)/g)).toEqual(called)
})

test('only Android has the keyboard plugin', () => {
  expect(read('android/app/src/main/assets/capacitor.plugins.json')).toContain('KeyboardPlugin')
  expect(read('ios/App/Podfile')).toContain('CapacitorCamera')
  expect(read('ios/App/Podfile')).not.toContain('CapacitorKeyboard')
})

test.each(['android/app/src/main/assets', 'ios/App/App'])(
  '%s keeps its settings through a sync',
  (folder) => {
    const { plugins, server } = JSON.parse(read(`${folder}/capacitor.config.json`))
    expect(plugins.ShopProviders).toMatchObject({
      wechatAppId: 'wx0123',
      wechatSecret: 'hush0123',
      returnScheme: 'com.example.shop',
    })
    expect(readdirSync('public')).toContain(server.errorPath)
  },
)

test('with a relay the app secret stays out, and no error quotes it', () => {
  expect(nativeSettings({ ...SETTINGS, WECHAT_SIGN_ON_RELAY: 'https://relay.test' }).wechatSecret).toBe('')
  expect(() => nativeSettings({ WECHAT_APP_SECRET: 'hush 0123' })).toThrow(/^WECHAT_APP_SECRET(?!.*hush)/)
})

test('both projects carry our icon and launch screen, and nothing of the template', () => {
  const pictures = ['android/app/src/main/res', 'ios/App/App/Assets.xcassets'].flatMap((folder) =>
    readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith('.png'))
      .map((file) => read(join(folder, file))),
  )
  const ours = ['native/icon.png', 'public/static/images/qk_logo.png'].map((file) =>
    readFileSync(file, 'utf8'),
  )
  expect(new Set(pictures.map((picture) => ours.indexOf(picture)))).toEqual(new Set([0, 1]))
})

test.each([
  ['APP_LINKS_DOMAIN', 'https://shop.example.com'],
  ['WECHAT_UNIVERSAL_LINK', 'https://shop.example.com/app'],
])('a malformed %s is refused by name', (name, value) => {
  expect(() => nativeSettings({ [name]: value })).toThrow(name)
})
