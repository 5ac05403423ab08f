import { execFile } from 'node:child_process'
import { rmSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { configureAndroid } from './android'
import { configureIos } from './ios'
import { nativeSettings } from './manifest'
import { brandAndroid, brandIos } from './pictures'
import { wireAndroid, wireIos } from './providers'

const CAPACITOR = createRequire(import.meta.url).resolve('@capacitor/cli/bin/capacitor')

/** Makes `android/` and `ios/` anew in the project at `root`, around the release in its `dist/`. */
export async function generateProjects(root: string, env: NodeJS.ProcessEnv): Promise<void> {
  const settings = nativeSettings(env)
  const capacitor = (...command: string[]) =>
    promisify(execFile)(process.execPath, [CAPACITOR, ...command], { cwd: root, env })

  async function add(platform: string) {
    const project = join(root, platform)
    rmSync(project, { recursive: true, force: true })
    await capacitor('add', platform)
    return project
  }

  const [android, ios] = await Promise.all([add('android'), add('ios')])
  configureAndroid(android, settings)
  configureIos(ios, settings)
  brandAndroid(android)
  brandIos(ios)
  wireAndroid(android, settings)
  wireIos(ios)
  // Installs the pods that have just been named.
  await capacitor('update', 'ios')
}
