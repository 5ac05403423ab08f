/*
 * Seeds each user's favourite recipes with the first three, saved today, three and six days ago,
 * and renames a card's id to recipe_id.
 */
import type { FavouriteRecipe } from '@/api/account/personalLists'
import { perUser } from '../../catalogue/goods/history'
import { recipeCard, RECIPES } from '../../content/recipes/seed'
import { DAY, dayText, now } from '../../core/clock'

export const favouriteRecipesOf = perUser(() =>
  RECIPES.slice(0, 3).map((recipe, index): FavouriteRecipe => {
    const { id, ...card } = recipeCard(recipe)
    return {
      ...card,
      recipe_id: id,
      is_valid: Number(recipe.listed),
      collect_time_str: dayText(now() - 3 * index * DAY),
    }
  }),
)
