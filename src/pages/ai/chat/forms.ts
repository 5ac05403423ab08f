export type FormKind = 'story' | 'plan' | 'image' | 'video'

/** Everything that the user enters. A page shows one form, so the forms share fields. */
export const blankDraft = () => ({
  ...{ storeName: '', years: '', category: '', tone: '', extra: '' },
  ...{ location: '', avgSpend: '', flow: '', theme: '', actForm: '', actTime: '', budget: '', goalExtra: '' },
  ...{ name: '', role: '', experience: '', slogan: '' },
  scenario: 'brand',
  goal: '',
  dish: '',
  videoTpl: '粤菜后厨',
  duration: 30,
  photoAuth: false,
})

export type Draft = ReturnType<typeof blankDraft>

export interface Field {
  key: Exclude<keyof Draft, 'duration' | 'photoAuth'>
  label: string
  placeholder: string
  required?: boolean
  numeric?: boolean
}

export const STORY_FIELDS: Field[] = [
  { key: 'storeName', label: '门店名称', placeholder: '如：西华路林记猪肚鸡', required: true },
  { key: 'years', label: '经营年限', placeholder: '如：20 年（2006 年开业）', required: true },
  { key: 'category', label: '主打品类', placeholder: '如：胡椒猪肚鸡 · 老火靓汤', required: true },
  { key: 'tone', label: '风格语气', placeholder: '如：朴实怀旧 · 街坊口吻' },
  { key: 'extra', label: '补充卖点', placeholder: '选填：食材、工艺、店面等卖点' },
]

export const SHOP_FIELDS: Field[] = [
  { key: 'storeName', label: '店铺名称', placeholder: '如：林记猪肚鸡', required: true },
  { key: 'category', label: '经营品类', placeholder: '如：粤菜 · 胡椒猪肚鸡', required: true },
  { key: 'location', label: '门店位置', placeholder: '如：荔湾区西华路 · 临地铁口' },
  { key: 'avgSpend', label: '人均消费', placeholder: '如：78 元', numeric: true },
  { key: 'flow', label: '日均客流', placeholder: '如：120 桌', numeric: true },
]

export const EVENT_FIELDS: Field[] = [
  { key: 'theme', label: '活动主题', placeholder: '如：188 双人暖锅节', required: true },
  { key: 'actForm', label: '活动形式', placeholder: '如：188 元双人套餐', required: true },
  { key: 'actTime', label: '活动时间', placeholder: '如：10月1日-10月7日' },
  { key: 'budget', label: '投入预算', placeholder: '如：8000 元', numeric: true },
]

export const REMARK_FIELD: Field = { key: 'goalExtra', label: '补充说明', placeholder: '还想说什么（选填）' }

export const PERSON_FIELDS: Field[] = [
  { key: 'name', label: '姓名 / 称呼', placeholder: '如：林小满', required: true },
  { key: 'role', label: '身份职务', placeholder: '如：丰禾食材供应链 总经理', required: true },
  {
    key: 'experience',
    label: '个人经历',
    placeholder: '如：从业 18 年，现供 40 余家餐饮门店',
    required: true,
  },
  { key: 'category', label: '主营品类', placeholder: '如：牛肉冻品 · 海鲜水产 · 时令蔬菜', required: true },
  { key: 'slogan', label: '一句话主张', placeholder: '如：凌晨三点的码头，我替你先挑一遍' },
]

/** `ability` is the key of the form's records, `button` the label of its generate button. */
export const FORMS: Record<
  FormKind,
  { abilityLabel: string; ability: string; button: string; fields: Field[] }
> = {
  story: { abilityLabel: '内容故事', ability: 'text', button: '立即生成', fields: STORY_FIELDS },
  plan: {
    abilityLabel: '营销策划',
    ability: 'plan',
    button: '立即生成',
    fields: [...SHOP_FIELDS, ...EVENT_FIELDS, REMARK_FIELD],
  },
  image: { abilityLabel: '个人IP', ability: 'image', button: '生成名片海报', fields: PERSON_FIELDS },
  video: { abilityLabel: '厨房视频', ability: 'video', button: '开始生成', fields: [] },
}

export const SCENARIOS: Record<string, string> = { brand: '讲品牌（门店故事）', goods: '讲商品（食材卖点）' }

export const goalOptions = ['拉新客', '提复购', '提客单价', '清库存']

export const TEMPLATES = [
  { name: '明档中厨', picture: 'ai_tpl_mingdan.jpg' },
  { name: '家用厨房', picture: 'ai_tpl_home.jpg' },
  { name: '粤菜后厨', picture: 'ai_tpl_yuecai.jpg' },
  { name: '烘焙房', picture: 'ai_tpl_bakery.jpg' },
  { name: '烧烤档', picture: 'ai_tpl_bbq.jpg' },
  { name: '火锅档', picture: 'ai_tpl_hotpot.jpg' },
]

export const DISHES = ['红烧鱼', '酸辣土豆丝', '白切鸡', '干炒牛河', '剁椒鱼头', '蒜蓉粉丝虾']

/** Seconds. */
export const DURATIONS = [15, 30]
export const VIDEO_RESOLUTION = '720p'
