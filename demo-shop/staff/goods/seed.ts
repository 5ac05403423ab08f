/*
 * Builds the fixed choices for the goods pages: category trees, label groups, brands, units and
 * freight templates. The platform categories, labels and brands are derived from the catalogue's
 * table, so a change there shows up here. All of it is built once at load.
 */
import type { MerchantCategory, ProductLabel } from '@/api/staff/goods'
import type { Brand } from '@/api/staff/publishing'
import { BRANDS, CATEGORIES, LABELS } from '../../catalogue/goods/table'

const category = (id: number, cate_name: string, ...children: MerchantCategory[]) => ({
  id,
  cate_name,
  children,
})

/**
 * Object keys are strings, so the child ids are turned back into numbers.
 */
export const PLATFORM_CATEGORIES: MerchantCategory[] = CATEGORIES.map(({ id, name, children }) =>
  category(id, name, ...Object.entries(children).map(([childId, child]) => category(Number(childId), child))),
)

export const STORE_CATEGORIES: MerchantCategory[] = [
  category(
    1,
    '门店现制',
    category(11, '烘焙坊', category(111, '面包'), category(112, '曲奇'), category(113, '蛋糕')),
    category(12, '水吧', category(121, '鲜榨果汁'), category(122, '现泡茶')),
  ),
  category(2, '三餐速配', category(21, '早餐'), category(22, '净菜'), category(23, '宵夜')),
  category(3, '店长推荐'),
]

/**
 * Label ids count from 1: id 4 reads `LABELS[3]`. An id beyond the table gets an empty name.
 */
const labelGroup = (id: number, label_name: string, ids: number[]): ProductLabel => ({
  id,
  label_name,
  children: ids.map((labelId) => ({ id: labelId, label_name: LABELS[labelId - 1] ?? '' })),
})

export const LABEL_GROUPS = [
  labelGroup(101, '品质', [1, 2, 5]),
  labelGroup(102, '时令与配送', [4, 3]),
  labelGroup(103, '节日', []),
]

/** Each line of a brand, with the series in it. */
const LINES: Record<string, Record<string, string[]>> = {
  禾岚: { 禾岚鲜选: ['四季果园', '当日鲜蔬'], 禾岚厨房: ['手作点心', '暖胃早餐'], 禾岚礼遇: [] },
  晨光坊: { 晨光烘焙: [], 晨光牧场: [] },
}

/**
 * Values are made of positions: the second line of brand 1 is 12 and its first series 121. With at
 * most nine entries at each level, no two values are alike.
 */
export const BRAND_TREE: Brand[] = BRANDS.map((label, i) => ({
  value: i + 1,
  label,
  children: Object.entries(LINES[label] ?? {}).map(([line, series], j) => {
    const value = (i + 1) * 10 + j + 1
    return {
      value,
      label: line,
      children: series.map((name, k) => ({ value: value * 10 + k + 1, label: name })),
    }
  }),
}))

export const UNITS = ['份', '盒', '袋', '箱', '个', '杯', '瓶', '次']

export const FREIGHT_TEMPLATES = [
  { id: 1, name: '常温快递' },
  { id: 2, name: '冷链快递' },
]
