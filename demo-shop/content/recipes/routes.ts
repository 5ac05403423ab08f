/*
 * Serves the recipes: filters, search, details and the recipes that use a product. The endpoints
 * draw on `LISTED`, so a recipe that is taken down appears in none of them, nor in the counts or
 * related recipes. `listRow` and `methodOf` shape the seed's records, and the details join them
 * with products and the visitor's favourites.
 */
import type { getRecipeList } from '@/api/goods'
import type * as api from '@/api/content/recipe'
import { favouriteRecipesOf } from '../../account/centre/recipes'
import { listItem } from '../../catalogue/goods/records'
import { GOODS, mallId, productById } from '../../catalogue/goods/state'
import { refuse } from '../../core/call'
import { get } from '../../core/routes'
import { RECIPE_IDS, recipeCard, RECIPES, type Recipe } from './seed'

const LISTED = RECIPES.filter((recipe) => recipe.listed)
const STEP_TITLES = ['备料', '烹制', '出锅']

const ingredientsOf = (recipe: Recipe) => recipe.uses.map(({ name }) => name)

/**
 * The view count falls with the id: recipe 1 shows 2507 and recipe 14 shows 258. From id 16 on it
 * would be negative.
 */
const listRow = (recipe: Recipe) => ({
  ...recipeCard(recipe),
  ingredient_list: ingredientsOf(recipe),
  view_count: 2680 - recipe.id * 173,
})

function methodOf({ id, uses, steps }: Recipe) {
  // This recipe returns only `content`, without ingredient rows or steps; its ingredient names
  // still arrive through `listRow`.
  if (id === RECIPE_IDS.writtenOut)
    return { content: `<ol>${steps.map((step) => `<li>${step}</li>`).join('')}</ol>` }
  // Titles and pictures are paired with steps by index, not by meaning. A recipe with one
  // ingredient has a picture for its first step only, and a fourth step would have no title.
  return {
    ingredient_items: [
      ...uses.map(({ name, amount }, index) => ({ name, amount, note: index ? '' : '主料' })),
      { name: '调味料', amount: '', note: '按口味添加' },
    ],
    steps: steps.map((desc, index) => ({
      title: STEP_TITLES[index],
      image: uses[index] ? `/uploads/goods/${uses[index].goods}-wide.png` : '',
      desc,
    })),
  }
}

export const recipeRoutes = [
  get<typeof api.getRecipeFilters>('marketing/recipe/home', () => ({
    cates: [...new Set(LISTED.map(({ kind }) => kind))].map((name) => ({
      name,
      num: LISTED.filter(({ kind }) => kind === name).length,
    })),
    ingredients: [...new Set(LISTED.flatMap(ingredientsOf))].map((name) => ({ name })),
  })),

  get<typeof api.searchRecipes>('marketing/recipe/list', (call) => {
    // An empty filter lets every recipe through: any text includes '', and '' is listed among the
    // accepted values. The keyword may match part of a title or ingredient, while category and
    // ingredient must match exactly.
    const found = LISTED.filter(
      (recipe) =>
        [recipe.title, ...ingredientsOf(recipe)].some((text) => text.includes(call.text('keyword').trim())) &&
        ['', recipe.kind].includes(call.text('cate_name')) &&
        ['', ...ingredientsOf(recipe)].includes(call.text('ingredient')),
    )
    return { list: call.page(found).map(listRow) }
  }),

  get<typeof api.getRecipeDetail>('marketing/recipe/detail/:id', (call) => {
    const { shop, visitor } = call
    // `refuse` throws, so below this line `recipe` is defined. Id 3, which is taken down, ends
    // here just like an unknown id.
    const recipe = LISTED.find(({ id }) => id === call.number('id')) ?? refuse('烹饪方法不存在或已下架')
    // `visitor` is 0 for a guest where `uid` would refuse the call, so guests can read the details
    // and get `is_collect` false.
    return {
      ...listRow(recipe),
      ...methodOf(recipe),
      summary: recipe.summary,
      products: recipe.uses.map(({ goods }) => listItem(productById(shop, GOODS[goods]))),
      related: LISTED.filter((other) => other !== recipe && other.kind === recipe.kind).map(recipeCard),
      is_collect:
        !!visitor && favouriteRecipesOf(shop, visitor).some(({ recipe_id }) => recipe_id === recipe.id),
    }
  }),

  get<typeof getRecipeList>('marketing/recipe/by_product/:id', (call) => {
    const productId = mallId(productById(call.shop, call.number('id')))
    // Any ingredient counts, not just the main one.
    return LISTED.filter(({ uses }) => uses.some(({ goods }) => GOODS[goods] === productId)).map(recipeCard)
  }),
]
