import { expect, it } from 'vitest'
import { playerHeight, shareCardOf } from './cardRules'

it.each([
  [{}, 0, '/pages/card/index'],
  [{}, 7, '/pages/card/index?spid=7'],
  [{ invite_url: '', invite_path: '/pages/index/index?code=A' }, 7, '/pages/index/index?code=A&spid=7'],
  [{ invite_url: 'https://shop.test/?spid=3', invite_path: '/x' }, 7, 'https://shop.test/?spid=3'],
])('shares the invitation %j of user %i as %s', (invite, uid, path) => {
  expect(shareCardOf({}, invite, uid)).toEqual({ path, title: '您好，我是禾岚食品，这是我的名片请惠存' })
})

it.each([
  [1920, 1080, 812, 186],
  [720, 1920, 812, 650],
  [720, 1920, 0, 560],
  [0, 0, 812, 0],
])('fits a video of %i by %i into a window of %i px', (videoWidth, videoHeight, windowHeight, height) => {
  expect(playerHeight({ videoWidth, videoHeight }, 330, windowHeight)).toBe(height)
})
