/*
 * Builds the tabbed goods block of a page. Each tab names either a fixed run of favourites or a
 * set of categories, and the block wraps the tabs in the shared settings records, with the
 * caller's settings spread in at the end.
 */
import type { DiyBlock } from '@/api/content/diy'
import { GOODS } from '../../catalogue/goods/seed'
import type { Picture } from '../../catalogue/goods/table'
import type { Shop } from '../../core/shop'
import { block, box, choice, corners, list, num, select } from './settings'

const FAVOURITES: Picture[] = [
  'orange',
  'beef',
  'tomato',
  'salmon',
  'milk',
  'grape',
  'egg',
  'shrimp',
  'bread',
  'broccoli',
  'tea',
  'gift-box',
]

const chosenGoods = (pictures: Picture[]) => ({ ids: pictures.map((picture) => GOODS[picture]) })

/** Goods under tabs: the buyers' choice first, then the main departments. */
export function tabbedGoods(shop: Shop, settings: Record<string, unknown> = {}, count = 12): DiyBlock {
  // Without categories a tab gets `tabVal` 1 and the first `count` favourites. With them it gets
  // 3, an empty goods list and the categories in `selectConfig`. FAVOURITES has 12 entries, so a
  // larger `count` raises `numConfig` but adds no favourites.
  const tab = (title: string, subtitle: string, picture: Picture, ...categories: number[]) => ({
    chiild: [{ val: title }, { val: subtitle }],
    image: shop.url(`/uploads/goods/${picture}-icon.png`),
    tabVal: categories.length ? 3 : 1,
    goodsList: chosenGoods(categories.length ? [] : FAVOURITES.slice(0, count)),
    selectConfig: select(categories),
    numConfig: num(count),
    goodsSort: 0,
  })
  return block('promotionList', {
    ...box({ gap: 4, bottom: 10 }),
    tabConfig: list([
      tab('精选', '买手推荐', 'gift-box'),
      tab('果蔬', '当日采摘', 'orange', 1),
      tab('肉蛋', '冷链到家', 'beef', 2),
      tab('海鲜', '鲜活直达', 'shrimp', 3),
      tab('乳品', '元气早餐', 'milk', 5),
    ]),
    slideConfig: choice(0),
    filletImgGoods: corners(12),
    ...settings,
  })
}
