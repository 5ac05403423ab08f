/*
 * Gathers the sets of drawn pictures into one lookup and serves them over GET. The SVG strings are
 * built while the modules load, so a request only has to find one by its path and wait for
 * bitmapOf to turn it into a PNG. Menu icons go another way: they are drawn on request from the
 * glyph named in the URL. A path that yields nothing is noted in the shop's error list and
 * answered as not found.
 */
import { Hono } from 'hono'
import { AI_FOLDER } from '../ai/agents'
import type { ShopEnv } from '../core/api'
import { activityPictures } from './activities'
import { aiPictures } from './ai'
import { avatars } from './avatars'
import { bitmapOf } from './bitmap'
import { goodsPictures } from './goods'
import { menuIcon, systemPictures } from './icons'
import { adverts, banners, posters, strips, tiles } from './promotions'
import { salonPictures } from './salon'
import { applicationPictures, attachments } from './screens/applications'
import { backdrops } from './screens/backdrops'
import { badges } from './screens/badges'
import { distributionPictures, distributionUploads } from './screens/distribution'
import { emojiSheet } from './screens/emoji'
import { empties } from './screens/empties'
import { giftPictures } from './screens/gifts'
import { staffPictures } from './screens/staff'
import { walletAttachments, walletPictures } from './screens/wallet'
import { reportNav } from './screens/reportNav'
import { storeFronts } from './stores'
import { hasGlyph, type Pictures } from './svg'

/**
 * Two folders below share this set. In a spread the later set wins when names collide, so the
 * order matters as soon as two sets use one name.
 */
const screenPictures = {
  ...empties,
  ...badges,
  ...staffPictures,
  ...backdrops,
  ...walletPictures,
  ...giftPictures,
  ...applicationPictures,
  ...distributionPictures,
  look: emojiSheet,
}

const FOLDERS: Record<string, Pictures> = {
  '/static/images': { ...screenPictures, ...reportNav },
  '/statics/images': screenPictures,
  '/uploads/activities': activityPictures,
  '/uploads/adverts': adverts,
  '/uploads/attach': { ...attachments, ...distributionUploads, ...walletAttachments },
  [AI_FOLDER]: aiPictures,
  '/uploads/avatars': avatars,
  '/uploads/banners': banners,
  '/uploads/goods': goodsPictures,
  '/uploads/posters': posters,
  '/uploads/salon': salonPictures,
  '/uploads/stores': storeFronts,
  '/uploads/strips': strips,
  '/uploads/system': systemPictures,
  '/uploads/tiles': tiles,
}
const ICON_FOLDER = '/uploads/icons'
/** These are packaged with the app. Asking the shop for one is a fault, and is reported like an unknown picture. */
const PACKAGED = '/pages/:area/static'

/** Every picture but the menu icons, by its path without the extension. */
export const PICTURES = new Map<string, string>(
  Object.entries(FOLDERS).flatMap(([folder, pictures]) =>
    Object.entries(pictures).map(([name, svg]) => [`${folder}/${name}`, svg] as const),
  ),
)

/**
 * Only the last extension is cut off, so /uploads/icons/gift-fill.png becomes
 * /uploads/icons/gift-fill, and slicing past the folder and its slash leaves gift-fill. The name
 * comes from the request, so hasGlyph is asked before anything is drawn.
 */
function findPicture(path: string): string | undefined {
  const stem = path.replace(/\.\w+$/, '')
  if (!stem.startsWith(ICON_FOLDER)) return PICTURES.get(stem)
  const icon = stem.slice(ICON_FOLDER.length + 1)
  return hasGlyph(icon) ? menuIcon(icon) : undefined
}

/** Answers with a PNG whatever extension is asked for: a browser goes by the content type. */
export const pictureApp = new Hono<ShopEnv>().on(
  'GET',
  [...Object.keys(FOLDERS), ICON_FOLDER, PACKAGED].map((folder) => `${folder}/*`),
  async (context) => {
    const svg = findPicture(context.req.path)
    if (!svg) {
      context.get('shop').errors.push(`Unknown picture: ${context.req.path}`)
      return context.notFound()
    }
    return context.body(await bitmapOf(svg), 200, {
      'Content-Type': 'image/png',
      'Cache-Control': 'public, max-age=3600',
    })
  },
)
