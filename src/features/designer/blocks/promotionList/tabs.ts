import type { Id, Numeric } from '@/api/client/types'
import type { DiyBlock } from '@/api/content/diy'
import type { NumberSetting } from '@/api/content/diySettings'
import { toNumber } from '@/utils/values'
import { DEFAULT_COUNT, SOURCE } from '../goodList/goodsQuery'

export interface GoodsTab {
  /** The title and the subtitle; the server spells it so. */
  chiild?: { val?: string }[]
  image?: string
  /** The source of the goods; 0 stands for categories. */
  tabVal?: Numeric
  numConfig?: NumberSetting
  goodsSort?: Numeric
  goodsList?: { ids: Id[] }
  brandConfig?: { brandVal: Id[] }
  selectConfig?: { activeValue: Id[] }
  goodsLabel?: { activeValue: Id[] }
}

const WATERFALL = 1

/** The card options that both blocks know by the same name. */
const PASSED_ON = [
  'checkboxInfo',
  'bntStyleConfig',
  'cartConfig',
  'goodsName',
  'goodsNameColor',
  'goodsPriceColor',
  'soldNumColor',
  'toneCartConfig',
  'bntBgColor',
  'fillet',
]

/** The settings of the goods list under a tab. What is missing keeps the list's default. */
export const goodListOf = (block: DiyBlock, tab: GoodsTab = {}): DiyBlock => ({
  name: 'goodList',
  ...Object.fromEntries(PASSED_ON.map((key) => [key, block[key]])),
  filletImg: block.filletImgGoods,
  toneConfig: block.toneGoodsConfig,
  styleConfig: { tabVal: WATERFALL },
  typeConfig: { activeValue: toNumber(tab.tabVal) || SOURCE.categories },
  goodsList: tab.goodsList,
  brandList: tab.brandConfig,
  classList: { classVal: tab.selectConfig?.activeValue },
  goodsLabel: tab.goodsLabel,
  goodsSort: { tabVal: tab.goodsSort },
  numberConfig: { val: toNumber(tab.numConfig?.val) || DEFAULT_COUNT },
})
