import { describe, expect, it } from 'vitest'
import { cssLength } from '@/platform/units'
import { boxStyle, settingsOf, type CornerOptions } from './settings'

const colors = (...items: string[]) => ({ color: items.map((item) => ({ item })) })
const each = { type: 1, val: 9, valList: [1, 2, 3, '4'].map((val) => ({ val })) }

describe('block settings', () => {
  it.each<[object, CornerOptions, string]>([
    [each, {}, '2rpx 4rpx 8rpx 6rpx'],
    [each, { clockwise: true }, '2rpx 4rpx 6rpx 8rpx'],
    [each, { only: 'top' }, '2rpx 4rpx 0rpx 0rpx'],
    [each, { only: 'bottom' }, '0rpx 0rpx 8rpx 6rpx'],
    [each, { inPx: true }, '1px 2px 4px 3px'],
    [{ ...each, type: '0' }, {}, '18rpx 18rpx 18rpx 18rpx'],
    [{ type: 1 }, {}, '0rpx 0rpx 0rpx 0rpx'],
  ])('rounds %j with %j', (fillet, options, radius) => {
    expect(settingsOf(() => ({ fillet })).corners('fillet', options)).toBe(cssLength(radius))
  })

  it('uses designed colours only while the tone switch is on', () => {
    const toned = (tabVal: unknown) =>
      settingsOf(() => ({ toneConfig: { tabVal }, ink: colors('red', 'blue') }))
    expect([toned('0').toneColor('ink'), toned(1).toneColor('ink')]).toEqual(['var(--view-theme)', 'red'])
    expect(toned(0).toneGradient('ink')).toBe('var(--theme-fill)')
    expect(toned('1').toneGradient('ink')).toBe('linear-gradient(90deg, red 0%, blue 100%)')
  })

  it('doubles the box, under the names that the block uses', () => {
    const settings = settingsOf(() => ({ topConfig: { val: '5' }, prConfig: { val: 9 }, lrEdge: { val: 3 } }))
    expect(boxStyle(settings, { side: 'lrEdge' }).padding).toBe(cssLength('10rpx 6rpx 0rpx'))
  })

  it.each([undefined, null, [], 'text', { color: [null], list: 3, type: 1 }])(
    'falls back for %j',
    (broken) => {
      const { number, color, gradient, text, image, list, checked } = settingsOf(() => ({ broken }))
      expect([number('broken', 6), color('broken', '#333'), text('broken', '标题')]).toEqual([
        6,
        '#333',
        '标题',
      ])
      expect([gradient('broken'), image('broken'), list('broken'), checked('broken', 1)]).toEqual([
        '',
        '',
        [],
        false,
      ])
    },
  )
})
