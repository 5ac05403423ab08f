import { expect, test } from 'vitest'
import { galleryOf } from './salonEvents'

test.each([
  [['/a', '/b'], '/cover', ['/a', '/b']],
  ['["/a","/b"]', '/cover', ['/a', '/b']],
  ['/not-json', '/cover', ['/cover']],
  ['{"0":"/a"}', '/cover', ['/cover']],
  [[], '/cover', ['/cover']],
  [null, '', []],
])('the gallery %j with the cover %j shows %j', (slider_image, image, pictures) => {
  expect(galleryOf({ slider_image, image })).toEqual(pictures)
})
