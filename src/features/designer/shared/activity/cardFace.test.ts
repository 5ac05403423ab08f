import { expect, it } from 'vitest'
import { settingsOf, THEME_GRADIENT } from '../../settings'
import { buttonStyle, cardFace, type ActivityName } from './cardFace'

const ITEM = {
  id: 1,
  title: '橙',
  store_name: '蟹',
  price: 30,
  min_price: 9,
  ot_price: 70,
  product_price: 59,
}
const colors = (...items: string[]) => ({ color: items.map((item) => ({ item })) })

/** The card's texts in each of the four layouts. */
const texts = (activity: ActivityName, parts: number[], more = {}) =>
  [0, 1, 2, 3].map((tabVal) => {
    const block = { goodStyleConfig: { tabVal }, checkboxInfo: { type: parts }, ...more }
    const { name, price, reference, button } = cardFace(
      activity,
      settingsOf(() => block),
      ITEM,
    )
    return [name, price?.preFix, price?.money, reference, button].filter(Boolean).join(' ')
  })

it.each<[ActivityName, string[]]>([
  ['seckill', ['橙 秒杀价 30 59.00 去抢购', '橙 30 59.00 去抢购', '橙 30 59.00', '橙 30 59.00 抢']],
  ['bargain', ['橙 9 59 参与砍价', '橙 30 59 参与砍价', '橙 低至 30 59', '橙 30']],
  ['combination', ['橙 拼团价 30 59 去拼团', '橙 30 59 去拼团', '橙 30 59', '橙 30']],
  ['presale', ['蟹', '蟹 30 70 去预定', '蟹 预售价 30 70', '蟹 预售价 30 70']],
])('words the cards of %s', (activity, expected) => {
  expect(texts(activity, [0, 1, 2, 3])).toEqual(expected)
})

it('leaves out what is switched off, except the usual price of presales in pairs', () => {
  expect(texts('seckill', [0], { seckillConfig: { tabVal: '1' } })).toEqual(['橙', '橙', '橙', '橙'])
  expect(texts('presale', [], { presaleConfig: { tabVal: 1 } })).toEqual(['', '70', '', ''])
})

it.each<[ActivityName, number, string, string]>([
  ['seckill', 0, 'var(--theme-fill)', '#fff'],
  ['seckill', 1, 'blue 0%, red 100%', 'gold'],
  ['bargain', 0, THEME_GRADIENT, '#fff'],
  ['combination', 1, 'blue 0%, red 100%', '#fff'],
  ['presale', 0, THEME_GRADIENT, 'gold'],
  ['presale', 1, 'red 0%, blue 100%', 'gold'],
])('colours the button of %s in tone %i', (activity, tabVal, background, color) => {
  const block = {
    toneConfig: { tabVal },
    goodsBntColor: colors('red', 'blue'),
    goodsBntTxtColor: colors('gold'),
  }
  const style = buttonStyle(
    activity,
    settingsOf(() => block),
  )
  expect(style).toEqual({ background: expect.stringContaining(background), color })
})
