/*
 * Makes the cards that lead on to other features: plain links, the sign-in and the follow bar. In
 * the first two, `settings` comes last and replaces the defaults; `followBar` has none to vary,
 * and needs the shop for its picture and QR code.
 */
import type { DiyBlock } from '@/api/content/diy'
import type { Shop } from '../../core/shop'
import { qrPicture } from '../../pictures/inline'
import { block, choice, color, image, num, text } from './settings'

/**
 * `name` becomes the block's name, so it selects which card is drawn.
 */
export const entryCard = (name: string, description: string, link: string, settings = {}): DiyBlock =>
  block(name, {
    bgColor: color('#fff'),
    descConfig: text(description),
    linkConfig: text(link),
    btnColor: color('#10543C'),
    btnSize: num(12),
    ...settings,
  })

export const signInCard = (style: number, settings = {}): DiyBlock =>
  block('signIn', {
    styleConfig: choice(style),
    moduleColor: color('#fff', '#FFF6E5'),
    moduleColor2: color('#fff', '#fff'),
    ...settings,
  })

export const followBar = (shop: Shop): DiyBlock =>
  block('follow', {
    bgColor: color('#2C9C72', '#10543C'),
    themeColor: color('#fff'),
    imgConfig: image(shop, '/uploads/goods/broccoli-icon.png'),
    titleConfig: text('禾岚食品优选'),
    codeConfig: { url: qrPicture(shop.url('/official-account')) },
  })
