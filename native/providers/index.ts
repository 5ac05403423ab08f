// The plugin ShopProviders is compiled as part of each app. There Swift can have a bridging header, and so
// does not depend on the SDKs being packaged as modules.
import { cpSync, readdirSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { mainActivity } from '../android'
import { editFile } from '../editFile'
import type { NativeSettings } from '../manifest'
import { addBuildSetting, addToTarget } from '../xcode'

const sources = (platform: string) => fileURLToPath(new URL(platform, import.meta.url))

const JAVA_PACKAGE = 'com.helan.providers'
const LIBRARIES = [
  'com.tencent.mm.opensdk:wechat-sdk-android:6.8.34',
  'com.alipay.sdk:alipaysdk-android:15.8.36',
]
const PODS = ["pod 'WechatOpenSDK-XCFramework', '~> 2.0'", "pod 'AlipaySDK-iOS', '~> 15.8'"]

const ANSWER_ACTIVITY = `${JAVA_PACKAGE}.WeChatAnswerActivity`

const alias = (name: string) => `
        <activity-alias android:name="${name}" android:exported="true" android:targetActivity="${ANSWER_ACTIVITY}" />`

/** WeChat starts the activities of two fixed names under the application's id. */
const answerActivities = (appId: string) => `
        <activity
            android:name="${ANSWER_ACTIVITY}"
            android:exported="false"
            android:launchMode="singleTask"
            android:theme="@android:style/Theme.Translucent.NoTitleBar" />
${alias(`${appId}.wxapi.WXEntryActivity`)}${alias(`${appId}.wxapi.WXPayEntryActivity`)}`

/** Adds the plugin and its SDKs to a configured Android project. */
export function wireAndroid(project: string, { appId }: NativeSettings): void {
  const main = join(project, 'app/src/main')
  cpSync(sources('android'), join(main, 'java', ...JAVA_PACKAGE.split('.')), { recursive: true })
  editFile(join(main, 'AndroidManifest.xml'), [[/<\/activity>/, `$&\n${answerActivities(appId)}`]])
  editFile(mainActivity(project, appId), [
    [/super\.onCreate/, `registerPlugin(${JAVA_PACKAGE}.ShopProvidersPlugin.class);\n        $&`],
  ])
  editFile(join(project, 'app/build.gradle'), [
    [/^dependencies \{/m, ['$&', ...LIBRARIES.map((name) => `implementation '${name}'`)].join('\n    ')],
  ])
}

/** Adds the plugin to an iOS project, and names its SDKs for the next `pod install`. */
export function wireIos(project: string): void {
  cpSync(sources('ios'), join(project, 'App/App'), { recursive: true })
  for (const file of readdirSync(sources('ios'))) {
    if (file.endsWith('.swift')) addToTarget(project, file, 'Sources')
  }
  addBuildSetting(project, 'SWIFT_OBJC_BRIDGING_HEADER', 'App/ShopProviders.h')
  editFile(join(project, 'App/App/Base.lproj/Main.storyboard'), [
    [
      /customClass="CAPBridgeViewController" customModule="Capacitor"/,
      'customClass="ShopViewController" customModule="App" customModuleProvider="target"',
    ],
  ])
  editFile(join(project, 'App/Podfile'), [[/# Add your Pods here/, PODS.join('\n  ')]])
}
