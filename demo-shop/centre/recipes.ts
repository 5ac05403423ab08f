/*
 * Gives each user three favourites, made from the first three seeded recipes: `id` is renamed to
 * `recipe_id`, and the collecting dates are now, three and six days ago.
 */
import type { FavouriteRecipe } from '@/api/personalLists'
import { DAY, dayText, now } from '../core/clock'
import { perUser } from '../goods/history'
import { recipeCard, RECIPES } from '../recipes/seed'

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
