import './permissions.css'
import { shell } from './shell'

/** Texts by Android permission. They are drawn as HTML, so they must be the app's own. */
export type PermissionTips = Record<string, string>
export type PermissionResult = Record<string, 'granted' | 'denied'>

let tips: PermissionTips = {}
let onComplete: ((result: PermissionResult) => void) | undefined

/** Explains a permission on screen while the system asks for it. Only Android has the facility. */
export const permissionFacility =
  shell === 'android'
    ? {
        register: (texts: PermissionTips) => void (tips = texts),
        listen: (listener: typeof onComplete) => void (onComplete = listener),
        unlisten: () => void (onComplete = undefined),
      }
    : undefined

/** The album's plugin marks a refusal with the same code. */
const ACCESS_DENIED = 'accessDenied'

type Step = 'checkPermissions' | 'requestPermissions'

/** What each feature needs, and its plugin's answer on whether the app has it. */
const FEATURES = {
  camera: {
    permissions: ['CAMERA'],
    async state(step: Step) {
      const { Camera } = await import('@capacitor/camera')
      return (await Camera[step]({ permissions: ['camera'] })).camera
    },
  },
  photos: {
    permissions: ['READ_EXTERNAL_STORAGE', 'READ_MEDIA_IMAGES'],
    async state(step: Step) {
      const { Camera } = await import('@capacitor/camera')
      return (await Camera[step]({ permissions: ['photos'] })).photos
    },
  },
  location: {
    permissions: ['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION'],
    async state(step: Step) {
      const { Geolocation } = await import('@capacitor/geolocation')
      return (await Geolocation[step]()).coarseLocation
    },
  },
}

type Feature = keyof typeof FEATURES

async function explainWhile<T>(permissions: string[], asking: Promise<T>): Promise<T> {
  const text = permissions.map((permission) => tips[permission]).find(Boolean)
  const note = Object.assign(document.createElement('div'), { className: 'permission-tip', innerHTML: text })
  if (text) document.body.append(note)
  return asking.finally(() => note.remove())
}

async function ask(feature: Feature): Promise<boolean> {
  const { permissions, state } = FEATURES[feature]
  const names = permissions.map((name) => `android.permission.${name}`)
  const isGranted = async (step: Step) => ['granted', 'limited'].includes(await state(step))
  if (await isGranted('checkPermissions')) return true
  const granted = await explainWhile(names, isGranted('requestPermissions'))
  onComplete?.(Object.fromEntries(names.map((name) => [name, granted ? 'granted' : 'denied'])))
  return granted
}

/**
 * Call before using a feature. On Android it asks for the missing permission, with its explanation,
 * and rejects when the user refuses. Elsewhere, or when asking fails, the feature itself will ask.
 */
export async function requirePermission(feature: Feature): Promise<void> {
  if (permissionFacility && !(await ask(feature).catch(() => true)))
    throw { msg: '未获得授权', code: ACCESS_DENIED }
}

/** True for the rejection that follows the user's refusal of a permission. */
export const isAccessDenied = (error: unknown): boolean => Object(error).code === ACCESS_DENIED
