// @vitest-environment node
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
import { APP_NAME, APP_VERSION } from '@/utils/config'
import { generateProjects } from './generate'
import { nativeSettings } from './manifest'

const root = mkdtempSync(join(tmpdir(), 'native-'))
const read = (file: string) => readFileSync(join(root, file), 'utf8')

beforeAll(async () => {
  for (const file of ['package.json', 'capacitor.config.ts', 'native/manifest.ts']) {
    cpSync(file, join(root, file))
  }
  symlinkSync(resolve('node_modules'), join(root, 'node_modules'), 'junction')
  mkdirSync(join(root, 'dist'))
  writeFileSync(join(root, 'dist/index.html'), 'the release')
  await generateProjects(root, {
    ...process.env,
    // On a Mac, the real `pod install` would go online.
    CAPACITOR_COCOAPODS_PATH: 'true',
    APP_ID: 'com.example.shop',
    APP_LINKS_DOMAIN: 'shop.example.com',
    WECHAT_APP_ID: 'wx0123',
  })
}, 120_000)

afterAll(() => rmSync(root, { recursive: true }))

test('the Android project holds the release and the manifest', () => {
  expect(read('android/app/src/main/assets/public/index.html')).toBe('the release')
  expect(read('android/app/src/main/res/values/strings.xml')).toContain(`"app_name">${APP_NAME}<`)
  expect(read('android/variables.gradle')).toMatch(/minSdkVersion = 23\n[^]*targetSdkVersion = 34\n/)

  const gradle = read('android/app/build.gradle')
  expect(gradle).toContain('applicationId "com.example.shop"')
  expect(gradle).toMatch(new RegExp(`versionCode 100\\s+versionName "${APP_VERSION}"`))
  expect(gradle).toContain("abiFilters 'armeabi-v7a', 'arm64-v8a'")

  const xml = read('android/app/src/main/AndroidManifest.xml')
  expect(xml).toContain('android:allowBackup="false"')
  expect(xml).toMatch(/<activity[^>]*screenOrientation="portrait"[^]*host="shop.example.com"[^]*<\/activity>/)
  expect(xml.match(/<uses-permission /g)).toHaveLength(12)
  expect(xml).toContain('"android.permission.CAMERA"')
  expect(xml).not.toContain('apikey')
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
  for (const setting of [`MARKETING_VERSION = ${APP_VERSION};`, 'CODE_SIGN_ENTITLEMENTS']) {
    expect(project.split(setting)).toHaveLength(3)
  }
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

test('a malformed setting is refused by name', () => {
  expect(() => nativeSettings({ APP_LINKS_DOMAIN: 'https://shop.example.com' })).toThrow('APP_LINKS_DOMAIN')
})
