/*
 * Checks the pictures as text, by parsing each and resolving its references, and then the picture
 * app's answers over HTTP. The second test also counts the errors left in the shop, so a missing
 * picture must be recorded as well as refused.
 */
import { Hono } from 'hono'
import { expect, test } from 'vitest'
import type { ShopEnv } from '../core/api'
import { Shop } from '../core/shop'
import { pictureApp, PICTURES } from './routes'

test('every picture is well-formed and defines what it refers to', () => {
  const broken = [...PICTURES].filter(([, svg]) => {
    // Finds ids used as `url(#id)` or `href="#id"`; one such as `url(#a)` needs an `id="a"` in the
    // same picture.
    const references = [...svg.matchAll(/(?:url\(|href=")#([\w-]+)/g)]
    return (
      new DOMParser().parseFromString(svg, 'image/svg+xml').querySelector('parsererror') ||
      references.some(([, id]) => !svg.includes(`id="${id}"`))
    )
  })
  // Comparing paths makes a failure name the broken pictures.
  expect(broken.map(([path]) => path)).toEqual([])
})

test.each([
  ['/statics/images/noOrder.gif', 200, 0],
  ['/uploads/icons/coupon-3-fill.png', 200, 0],
  ['/uploads/icons/no-such-icon.png', 404, 1],
  ['/uploads/goods/durian.png', 404, 1],
])('%s is answered with %i and leaves %i errors', async (path, status, errors) => {
  // A new shop for each case starts the error count at zero.
  const shop = new Shop('https://shop.test')
  const app = new Hono<ShopEnv>()
    .use((context, next) => {
      context.set('shop', shop)
      return next()
    })
    .route('/', pictureApp)
  expect((await app.request(path)).status).toBe(status)
  expect(shop.errors).toHaveLength(errors)
})
