/*
 * Checks the free layout from plain setting objects to finished values: the canvas's scale,
 * element and frame styles, the text and picture bound to a record, and the query for records.
 * Many cases pin down differences between kinds or modes that look like inconsistencies but must
 * survive a refactoring. Expected lengths are written with `rpx`, where one design length counts
 * as two.
 */
import { describe, expect, it } from 'vitest'
import { rpx } from '@/platform/units'
import { settingsOf } from '../../settings'
import { getDisplayText, getPictureUrl } from './bindings'
import { iconStyle, panelStyle, placeStyle, textBoxStyle } from './elementStyles'
import { blockFrame, cardFrame, contentScale } from './frames'
import { recordsQuery } from './records'

/**
 * Wraps a plain object in the getter that `settingsOf` expects, so a case can list just the
 * settings it needs.
 */
const of = (block: object) => settingsOf(() => block)
const four = (...values: number[]) => values.map((val) => ({ val }))

describe('the canvas', () => {
  it('shrinks by what both frames take at the sides', () => {
    const scale = contentScale(
      of({
        marginConfig: { isAll: true, val: 99, valList: four(50, 10, 50, 15) },
        paddingConfig: { isAll: false, val: '10', valList: four(9, 9, 9, 9) },
        borderConfig: { tabVal: 0, widthConfig: { val: 7 } },
        paddingDataConfig: { val: 12 },
        borderDataConfig: { tabVal: 1, widthConfig: { val: 3 } },
      }),
    )
    // The margin takes 10 + 15 from its list, the padding 10 twice from its single value, and the
    // card's padding 12 twice. The block's border is off and the card's takes 3 twice. That makes
    // 75, and (375 - 75) / 375 is 0.8.
    expect(scale).toBe(0.8)
    expect(placeStyle({ component: 'Text', style: { left: 100 } }, scale).left).toBe(rpx(160))
  })

  it('measures corners and borders differently for each kind', () => {
    const props = {
      isRadiusAll: true,
      borderRadius: 10,
      showBorder: true,
      borderWidth: 2,
      borderColor: 'red',
    }
    // At a scale of 0.5 the text halves both the radius of 10 and the border of 2. The icon halves
    // both too but gives its radius in px, and the panel halves neither.
    expect(textBoxStyle(props, 0.5)).toMatchObject({ borderRadius: rpx(10), border: `${rpx(2)} solid red` })
    expect(iconStyle(props, 0.5)).toMatchObject({ borderRadius: '5px', border: `${rpx(2)} solid red` })
    expect(panelStyle(props, 0.5)).toMatchObject({ borderRadius: rpx(20), border: `${rpx(4)} solid red` })
  })

  it('reads the same frame settings differently for the block and for a card', () => {
    // Direction 3 and line style 5 are chosen to separate the two frames: the block knows
    // direction 3 and the card does not, while style 5 is in neither's list and brings out each
    // one's fallback.
    const ground = {
      tabVal: 0,
      colorConfig: { color: [{ item: 'red' }, { item: 'blue' }] },
      colorDirection: { tabVal: 3 },
    }
    const border = {
      tabVal: 1,
      styleConfig: { tabVal: 5 },
      widthConfig: { val: 2 },
      colorConfig: ground.colorConfig,
    }
    const fillet = { type: 1, valList: four(1, 2, 3, 4) }
    // The last two radii swap places because the setting lists the bottom left corner before the
    // bottom right, while CSS wants them the other way round.
    expect(blockFrame(of({ componentBgConfig: ground, borderConfig: border, fillet }))).toMatchObject({
      background: expect.stringContaining('200deg'),
      border: `${rpx(4)} solid red`,
      borderRadius: [2, 4, 8, 6].map(rpx).join(' '),
    })
    expect(
      cardFrame(of({ componentBgDataConfig: ground, borderDataConfig: border, filletDataConfig: fillet })),
    ).toMatchObject({
      background: expect.stringContaining('45deg'),
      border: '2px dotted red',
      borderRadius: '1px 2px 4px 3px',
    })
  })
})

// A stock of 0 must show as "0", while a missing value shows as empty text, not as the fixed text.
// The fixed text appears where the mode has no binding for the field, as with `type` for goods. An
// unknown coupon type still gets a general name, but a missing one gets none.
it.each([
  ['goods', 'stock', { stock: 0 }, '0'],
  ['goods', 'price', {}, ''],
  ['goods', 'type', { type: 2 }, '固定'],
  ['coupon', 'coupon_title', { title: '满减' }, '满减'],
  ['coupon', 'type', { type: '3' }, '品牌券'],
  ['coupon', 'type', { type: 9 }, '通用券'],
  ['coupon', 'type', {}, ''],
  ['coupon', 'status', { status: 0 }, '关闭'],
  ['user', 'nickname', {}, ''],
])('a text in %s mode bound to %s of %j shows "%s"', (mode, fieldType, record, shown) => {
  expect(getDisplayText({ fieldType, text: '固定' }, mode, record)).toBe(shown)
})

// A picture without a `fieldType` ignores the record. An empty `image_input` takes precedence over
// `image`, so the third case ends at the fixed address. A user without a picture gets the default
// one.
it.each([
  ['goods', { fieldType: 'image', url: 'fixed' }, { image: 'own' }, 'own'],
  ['goods', { url: 'fixed' }, { image: 'own' }, 'fixed'],
  ['goods', { fieldType: 'image', url: 'fixed' }, { image_input: [], image: 'own' }, 'fixed'],
  ['user', { fieldType: 'image' }, {}, '/static/images/f.png'],
])('a picture in %s mode with %j of %j is %s', (mode, props, record, address) => {
  expect(getPictureUrl(props, mode, record)).toBe(address)
})

describe('the query', () => {
  // Holds both a way of handing out and a threshold value, so that the cases below show when each
  // is left out of the query.
  const filtered = {
    couponDataSource: { tabVal: 1 },
    couponNum: { val: 4 },
    couponSendType: { activeValue: 3 },
    couponThresholdValue: { val: 50 },
  }

  // A source of 0 must be set explicitly for the listed ids to count: the first case has a list
  // but no source and gives no query. It may also arrive as text, as in the third case.
  it.each([
    ['goods', { goodsList: { list: [{ id: 1 }] } }, undefined],
    ['goods', { goodsDataSource: { tabVal: 0 }, goodsList: { list: [] } }, undefined],
    [
      'goods',
      { goodsDataSource: { tabVal: '0' }, goodsList: { list: [{ id: 1 }, { id: 2 }] } },
      { ids: '1,2' },
    ],
    ['goods', { goodsDataSource: { tabVal: 1 }, goodsClass: { activeValue: 7 } }, { cate_ids: '7' }],
    [
      'coupon',
      {
        ...filtered,
        couponUserType: { activeValue: 2 },
        couponThreshold: { tabVal: 0 },
        couponTime: { val: [] },
      },
      { limit: 4, user_type: 2, is_min_price: 0 },
    ],
    [
      'coupon',
      { ...filtered, couponThreshold: { tabVal: 1 }, couponTime: { val: ['a', 'b'] } },
      { limit: 4, send_type: 3, is_min_price: 1, min_price: 50, start_time: 'a', end_time: 'b' },
    ],
  ] as const)('for %s of %j is %j', (mode, block, query) => {
    // `toEqual` ignores keys whose value is undefined, so filters that are not set need no mention
    // in the expected queries.
    expect(recordsQuery(of(block), mode)).toEqual(query)
  })
})
