import type { FavouriteRecipe } from '@/api/personalLists'
import { DAY, dayText, now } from '../core/clock'
import { perUser } from '../goods/history'

const RECIPES = [
  ['tomato', '番茄炒蛋：酸甜多汁的家常味', '家常菜', 10, '简单', 1],
  ['beef', '黑椒香煎牛排', '西餐', 25, '中等', 1],
  ['crab', '姜葱清蒸大闸蟹', '时令菜', 0, '简单', 0],
] as const

export const favouriteRecipesOf = perUser(() =>
  RECIPES.map(
    ([picture, title, cate_name_show, cook_time, difficulty_text, is_valid], index): FavouriteRecipe => ({
      recipe_id: index + 1,
      cover: `/uploads/goods/${picture}-2.svg`,
      title,
      cate_name_show,
      cook_time,
      difficulty_text,
      is_valid,
      collect_time_str: dayText(now() - 3 * index * DAY),
    }),
  ),
)
