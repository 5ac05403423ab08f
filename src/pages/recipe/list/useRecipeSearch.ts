import { ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import { getRecipeFilters, searchRecipes } from '@/api/content/recipe'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { onPullDown } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'

export function useRecipeSearch() {
  const typed = ref('')
  const category = ref('')
  const ingredient = ref('')

  const filters = useResource(() => getRecipeFilters().then(recordOf), { silent: true })
  const recipes = usePagedList(searchRecipes, {
    limit: 10,
    query: () => ({
      keyword: typed.value || undefined,
      cate_name: category.value || undefined,
      ingredient: ingredient.value || undefined,
    }),
    rows: (data) => data.list,
    resetOn: [category, ingredient],
    onError: (rejection) => toastFailure(rejection, '加载失败'),
  })
  onPullDown(recipes.reset)

  return { typed, category, ingredient, filters, recipes, doSearch: recipes.reset }
}
