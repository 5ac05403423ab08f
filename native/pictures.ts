import { cpSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { editFile } from './editFile'
import { manifest } from './manifest'

/** The logo at 1024 px, square and opaque: each system cuts its own shape out of it. */
const ICON = fileURLToPath(new URL('icon.png', import.meta.url))
/** The logo at 240 px, rounded. At three pixels to a point it is the launch screens' picture. */
const LOGO = fileURLToPath(new URL('../public/static/images/qk_logo.png', import.meta.url))
const ICON_BACKGROUND = '#10543C'

const ANDROID_SPLASH = `<?xml version="1.0" encoding="utf-8"?>
<layer-list xmlns:android="http://schemas.android.com/apk/res/android">
    <item><color android:color="${manifest.background}" /></item>
    <item><bitmap android:gravity="center" android:src="@drawable/logo" /></item>
</layer-list>
`

function removePictures(folder: string): void {
  for (const file of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    if (file.endsWith('.png')) rmSync(join(folder, file))
  }
}

/** Puts our launcher icon and launch screen in place of the template's. Android scales them for each screen. */
export function brandAndroid(project: string): void {
  const resources = join(project, 'app/src/main/res')
  removePictures(resources)
  cpSync(ICON, join(resources, 'drawable-nodpi/icon.png'))
  cpSync(LOGO, join(resources, 'drawable-xxhdpi/logo.png'))
  writeFileSync(join(resources, 'drawable/splash.xml'), ANDROID_SPLASH)

  editFile(join(resources, 'values/ic_launcher_background.xml'), [[/#\w{6}/, ICON_BACKGROUND]])
  for (const name of ['ic_launcher', 'ic_launcher_round']) {
    cpSync(LOGO, join(resources, `mipmap-xxxhdpi/${name}.png`))
    // A launcher shows only the middle two thirds of this layer.
    const layer = '<foreground><inset android:drawable="@drawable/icon" android:inset="18%" /></foreground>'
    editFile(join(resources, `mipmap-anydpi-v26/${name}.xml`), [[/<foreground .*\/>/, layer]])
  }
}

/** Puts our app icon and launch screen in place of the template's. */
export function brandIos(project: string): void {
  const assets = join(project, 'App/App/Assets.xcassets')
  removePictures(assets)

  function fill(set: string, picture: string, use: object) {
    cpSync(picture, join(assets, set, 'picture.png'))
    const images = [{ filename: 'picture.png', idiom: 'universal', ...use }]
    writeFileSync(join(assets, set, 'Contents.json'), JSON.stringify({ images, info: { version: 1 } }))
  }
  fill('AppIcon.appiconset', ICON, { platform: 'ios', size: '1024x1024' })
  fill('Splash.imageset', LOGO, { scale: '3x' })

  editFile(join(project, 'App/App/Base.lproj/LaunchScreen.storyboard'), [
    [/contentMode="scaleAspectFill"/, 'contentMode="center"'],
  ])
}
