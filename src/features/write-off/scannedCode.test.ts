import { expect, it } from 'vitest'
import { entryCodeOf, redPacketCodeOf, workbenchCodeOf } from './scannedCode'

const LINK = 'https://shop.test/s?code=%30%31&from=card'

// prettier-ignore
it.each([
  // The scan, then its code on the entry page, on a workbench and for a red packet.
  [{ text: ' 0012 ' }, ' 0012 ', ' 0012 ', '0012'],
  [{ text: LINK }, '%30%31', LINK, '01'],
  [{ text: 'other', path: 'pages/x?scene=code%3D12' }, '12', '12', 'other'],
  [{ text: 'other', path: 'pages/x?code=12&auth=3' }, '12', '12&auth=3', 'other'],
  [{ text: '34', path: 'pages/x?id=1' }, '34', '', '34'],
  [{ text: 'code=5%', path: 'pages/x?code=5%' }, '5%', '5%', '5%'],
  [{ text: 'a?code=&b' }, '', 'a?code=&b', 'a?code=&b'],
])('%j', (scan, ...codes) => {
  expect([entryCodeOf(scan), workbenchCodeOf(scan), redPacketCodeOf(scan)]).toEqual(codes)
})
