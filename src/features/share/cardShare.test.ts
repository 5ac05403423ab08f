import { expect, it } from 'vitest'
import { shareCardOf } from './cardShare'

it.each([
  [{}, 0, '/pages/card/index'],
  [{}, 7, '/pages/card/index?spid=7'],
  [{ invite_url: '', invite_path: '/pages/index/index?code=A' }, 7, '/pages/index/index?code=A&spid=7'],
  [{ invite_url: 'https://shop.test/?spid=3', invite_path: '/x' }, 7, 'https://shop.test/?spid=3'],
])('shares the invitation %j of user %i as %s', (invite, uid, path) => {
  expect(shareCardOf({}, invite, uid)).toEqual({ path, title: '您好，我是禾岚食品，这是我的名片请惠存' })
})
