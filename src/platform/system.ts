import { isNative, shell, type ShellName } from './shell'

interface SystemInfo {
  platform: ShellName
  /** The major version of iOS; 0 on any other platform. */
  iosVersion: number
  /** The maker in lower case, such as "huawei"; empty in a browser. */
  brand: string
  /** The installed app's version name; empty in a browser. */
  appVersion: string
}

const browserIosVersion = () => Number(/\(iP.* OS (\d+)_/.exec(navigator.userAgent)?.[1] ?? 0)

export async function getSystemInfo(): Promise<SystemInfo> {
  if (!isNative) return { platform: shell, iosVersion: browserIosVersion(), brand: '', appVersion: '' }
  const [device, app] = await Promise.all([
    import('@capacitor/device').then(({ Device }) => Device.getInfo()),
    import('@capacitor/app').then(({ App }) => App.getInfo()),
  ])
  return {
    platform: shell,
    iosVersion: shell === 'ios' ? parseInt(device.osVersion) : 0,
    brand: device.manufacturer.toLowerCase(),
    appVersion: app.version,
  }
}

/** The height of the status bar that lies over the app, in px. In styles use `--safe-top`. */
export function statusBarHeight(): number {
  const probe = document.createElement('div')
  probe.style.cssText = 'position:fixed;height:var(--safe-top)'
  const height = document.body.appendChild(probe).offsetHeight
  probe.remove()
  return height
}
