/*
 * Lists page cases for the start of the app: the consent prompt, its refusal and the opening
 * advert.
 */
import { site } from '#demo/content/site/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const url = ROUTES.guide

export default [
  { name: 'launch-consent', url, firstLaunch: true, shows: '感谢您使用禾岚生鲜' },
  {
    name: 'launch-consent-refused',
    url,
    firstLaunch: true,
    act: tapping('暂不同意'),
    shows: '温馨提示',
  },
  {
    name: 'launch-advert',
    url(shop) {
      // Overwrites two advert fields in place and keeps the rest of its content.
      Object.assign(site(shop).advert, { status: 1, time: 60 })
      return url
    },
    shows: /跳过 \d+/,
  },
] satisfies PageCase[]
