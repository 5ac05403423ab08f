/*
 * Describes the order form of the custom cake as short rows and expands them into complete field
 * records.
 */
import type { CustomFormField, CustomFormKind } from '@/api/trade/customForm'

type Design = [kind: CustomFormKind, label: string, hint: string, settings?: Partial<CustomFormField>]

const REQUIRED = { titleShow: { val: true } }
const STARTS_EMPTY = { valConfig: { tabVal: 1 } }
const TEXT = { mobile: { valConfig: { tabVal: 1 } }, number: { valConfig: { tabVal: 4 } } }

/**
 * Without `chosen` no text equals undefined, so nothing is preselected.
 */
const options = (texts: string[], chosen?: string) => ({
  wordsConfig: { list: texts.map((val) => ({ val, show: val === chosen })) },
})

/**
 * Settings are spread last and replace a default object whole, not key by key: a row with its own
 * `valConfig` loses `tabData`. The row's position gives `timestamp`, counted from 1.
 */
const form = (title: string, designs: Design[]) => ({
  title,
  fields: designs.map(([name, label, hint, settings], i): CustomFormField => ({
    name,
    timestamp: i + 1,
    titleConfig: { value: label },
    tipConfig: { value: hint },
    titleShow: { val: false },
    valConfig: { tabVal: 0, tabData: 0 },
    ...settings,
  })),
})

export const CAKE_FORM = form('蛋糕定制', [
  ['texts', '祝福语', '请填写蛋糕上的祝福语', REQUIRED],
  ['radios', '甜度', '', options(['标准', '少糖', '无糖'], '少糖')],
  ['checkboxs', '随附', '', options(['蜡烛', '生日帽', '贺卡'], '蜡烛')],
  ['selects', '场合', '', options(['生日', '纪念日', '下午茶', '公司活动'])],
  ['texts', '餐具份数', '默认4份', TEXT.number],
  ['dates', '食用日期', '请选择日期', REQUIRED],
  ['timeranges', '方便收货', '请选择时间段', STARTS_EMPTY],
  ['texts', '备用电话', '联系不上时拨打', TEXT.mobile],
  ['uploadPicture', '参考图片', '', { numConfig: { val: 4 } }],
])
