/*
 * Turns a compact table of recipes into the records that the recipe endpoints read. Each row
 * becomes an object with an id from its position, its ingredients as named fields and its method
 * cut into steps. `recipeCard` then reduces a record to the short form used in lists.
 */
import type { TABLE } from '../../catalogue/goods/table'

/**
 * Ties ingredients to the goods table: a row naming goods that are not in it fails the type check.
 */
type Goods = keyof typeof TABLE

type Row = [
  title: string,
  kind: string,
  minutes: number,
  difficulty: string,
  /** The goods in it, the main one first, with their names and amounts. */
  uses: [Goods, string, string][],
  summary: string,
  /** One sentence for each step. */
  method: string,
]

// prettier-ignore
const ROWS: Row[] = [
  ['番茄炒蛋', '家常菜', 10, '简单', [['tomato', '番茄', '2 个'], ['egg', '鸡蛋', '3 枚']], '酸甜多汁，拌饭能多吃一碗。', '番茄切块，鸡蛋加少许盐打散。热油滑蛋，刚凝固就盛出，再把番茄炒出汁。倒回鸡蛋翻匀，撒上葱花。'],
  ['黑椒香煎牛排', '西餐', 25, '中等', [['beef', '牛肉', '1 块'], ['broccoli', '西兰花', '半棵']], '厚切原切，在家也能煎出焦香。', '牛排回温擦干，撒盐和黑胡椒。大火每面煎一分半，加黄油淋面。静置五分钟再切，配西兰花装盘。'],
  ['姜葱清蒸大闸蟹', '时令菜', 0, '简单', [['crab', '大闸蟹', '4 只']], '吃的就是原味。', '螃蟹刷洗干净。肚皮朝上，铺姜片蒸十五分钟。配姜醋上桌。'],
  ['香菇扒青菜', '家常菜', 12, '简单', [['mushroom', '香菇', '8 朵'], ['bok-choy', '上海青', '300 克']], '一青一褐，清爽又下饭。', '青菜对半切开，香菇划十字。青菜焯水摆盘，香菇加生抽烧透。勾薄芡，浇在青菜上。'],
  ['肉桂苹果派', '烘焙', 60, '中等', [['apple', '苹果', '3 个']], '烤箱一开，满屋都是秋天。', '苹果切丁，加糖和肉桂粉炒软。铺入派皮，表面刷蛋液。190℃ 烤三十五分钟。'],
  ['香煎三文鱼', '轻食', 15, '简单', [['salmon', '三文鱼', '200 克'], ['broccoli', '西兰花', '半棵']], '外皮焦脆，里面还是嫩的。', '鱼肉擦干，撒盐和黑胡椒。皮朝下煎三分钟，翻面再煎一分钟。配焯过水的西兰花装盘。'],
  ['家常红烧肉', '家常菜', 70, '中等', [['pork', '五花肉', '500 克'], ['egg', '鸡蛋', '4 枚']], '肥而不腻，卤蛋比肉还抢手。', '五花肉切块，鸡蛋煮熟剥壳。煸出油后炒糖色，加热水焖五十分钟。大火收汁。'],
  ['番茄炖牛肉', '炖菜', 90, '中等', [['beef', '牛肉', '500 克'], ['tomato', '番茄', '3 个'], ['carrot', '胡萝卜', '1 根']], '汤浓肉烂，天冷时最想念的一锅。', '牛肉切块，冷水下锅焯去血沫。番茄炒出沙，下牛肉和热水，小火炖一小时。加入胡萝卜再炖二十分钟，加盐调味。'],
  ['香菇炖鸡汤', '炖菜', 80, '简单', [['chicken', '三黄鸡', '半只'], ['mushroom', '香菇', '6 朵']], '只放姜和盐，就足够鲜。', '鸡斩块焯水。与香菇、姜片小火炖一小时。出锅前加盐。'],
  ['西兰花炒虾仁', '轻食', 15, '简单', [['shrimp', '大白虾', '250 克'], ['broccoli', '西兰花', '1 棵']], '高蛋白的一盘，带饭也合适。', '虾去壳去线，西兰花掰小朵焯水。蒜末爆香，虾仁炒到变色。下西兰花，加盐翻匀。'],
  ['清蒸大黄鱼', '时令菜', 20, '简单', [['fish', '大黄鱼', '1 条']], '蒜瓣肉，一夹就散。', '鱼身划刀，铺上姜丝。水开后蒸八分钟。淋蒸鱼豉油，浇一勺热油。'],
  ['腊肠煲仔饭', '家常菜', 40, '中等', [['sausage', '腊肠', '2 根'], ['rice', '大米', '200 克']], '锅巴是留给掌勺人的奖励。', '大米泡半小时，腊肠切片。砂锅煮到水快干，铺上腊肠焖十分钟。淋酱汁拌匀。'],
  ['蜂蜜烤南瓜', '烘焙', 30, '简单', [['pumpkin', '南瓜', '1 个'], ['honey', '蜂蜜', '2 勺']], '粉糯香甜，可以当主食。', '南瓜去籽切瓣。刷油，200℃ 烤二十分钟。刷上蜂蜜再烤五分钟。'],
  ['草莓酸奶杯', '轻食', 5, '简单', [['strawberry', '草莓', '6 颗'], ['yogurt', '酸奶', '200 克']], '五分钟做好的早餐。', '草莓洗净切片。与酸奶一层层叠进杯里。撒上坚果碎。'],
]

/** `writtenOut` has plain ingredient names and its method as HTML, in place of rows and steps. */
export const RECIPE_IDS = { withSteps: 1, takenDown: 3, writtenOut: 5 }

/**
 * New rows belong at the end: one inserted higher up shifts the ids after it, and `RECIPE_IDS` and
 * saved favourites would then point at other recipes. The lookbehind splits after each 。 and keeps
 * it, so '螃蟹刷洗干净。' stays whole, and no empty step follows the last one. A sentence ending in
 * another mark would not be split off.
 */
export const RECIPES = ROWS.map(([title, kind, minutes, difficulty, uses, summary, method], index) => ({
  ...{ id: index + 1, title, kind, minutes, difficulty, summary },
  uses: uses.map(([goods, name, amount]) => ({ goods, name, amount })),
  steps: method.split(/(?<=。)/),
  listed: index + 1 !== RECIPE_IDS.takenDown,
}))

export type Recipe = (typeof RECIPES)[number]

/**
 * The cover comes from the first ingredient, which is why the main one must lead: recipe 1 gets
 * `/uploads/goods/tomato-2.png`.
 */
export const recipeCard = ({ id, title, kind, minutes, difficulty, uses }: Recipe) => ({
  id,
  title,
  cover: `/uploads/goods/${uses[0]?.goods}-2.png`,
  cate_name_show: kind,
  cook_time: minutes,
  difficulty_text: difficulty,
})
