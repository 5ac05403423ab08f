import { expect, test } from 'vitest'
import { pagePathIn } from './pagePath'

test.each([
  ['pages/a/b?code=1', 'pages/a/b?code=1'],
  ['/pages/a/b?scene=code%3D1\n', 'pages/a/b?scene=code%3D1'],
  ['https://shop.example/pages/a/b?code=%E0', 'pages/a/b?code=%E0'],
  ['https://shop.example/h5/?from=x#/pages/a/b?code=1', 'pages/a/b?code=1'],
  ['https://shop.example/verify?code=1&back=/pages/a/b', undefined],
  ['880012345678', undefined],
])('the page path in %j is %j', (text, path) => {
  expect(pagePathIn(text)).toBe(path)
})
