import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import plist, { type PlistObject } from 'plist'
import { editFile } from './editFile'
import { manifest, type NativeSettings } from './manifest'
import { addBuildSetting, addToTarget, xcodeProject } from './xcode'

const PORTRAIT = ['UIInterfaceOrientationPortrait']

function info({ appId, wechatAppId, amapKeyIos }: NativeSettings): PlistObject {
  return {
    ...manifest.ios.usageTexts,
    CFBundleDevelopmentRegion: 'zh_CN',
    UISupportedInterfaceOrientations: PORTRAIT,
    'UISupportedInterfaceOrientations~ipad': PORTRAIT,
    // An iPad app may leave out orientations only if it never shares the screen.
    UIRequiresFullScreen: true,
    UIUserInterfaceStyle: 'Light',
    LSApplicationQueriesSchemes: manifest.ios.providerSchemes,
    // The providers' apps come back through these.
    CFBundleURLTypes: [{ CFBundleURLSchemes: [appId, wechatAppId].filter(Boolean) }],
    ...(amapKeyIos && { AMapApiKey: amapKeyIos }),
  }
}

function entitlements({ linksDomain, wechatUniversalLink }: NativeSettings): PlistObject {
  const domains = new Set([linksDomain, wechatUniversalLink && new URL(wechatUniversalLink).hostname])
  const links = [...domains].filter(Boolean).map((domain) => `applinks:${domain}`)
  return {
    'com.apple.developer.applesignin': ['Default'],
    ...(links.length > 0 && { 'com.apple.developer.associated-domains': links }),
  }
}

const PRIVACY: PlistObject = {
  NSPrivacyTracking: false,
  NSPrivacyAccessedAPITypes: Object.entries(manifest.ios.accessReasons).map(([category, reason]) => ({
    NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${category}`,
    NSPrivacyAccessedAPITypeReasons: [reason],
  })),
}

/** Writes the manifest into a freshly generated iOS project. */
export function configureIos(project: string, settings: NativeSettings): void {
  const app = join(project, 'App/App')
  const generated = plist.parse(readFileSync(join(app, 'Info.plist'), 'utf8')) as PlistObject
  writeFileSync(join(app, 'Info.plist'), plist.build({ ...generated, ...info(settings) }))
  writeFileSync(join(app, 'App.entitlements'), plist.build(entitlements(settings)))
  addBuildSetting(project, 'CODE_SIGN_ENTITLEMENTS', 'App/App.entitlements')
  writeFileSync(join(app, 'PrivacyInfo.xcprivacy'), plist.build(PRIVACY))
  addToTarget(project, 'PrivacyInfo.xcprivacy', 'Resources')

  editFile(xcodeProject(project), [
    [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${manifest.versionName};`],
    [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${manifest.versionCode};`],
  ])
}
