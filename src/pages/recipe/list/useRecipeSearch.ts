import { ref } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Paging } from '@/api/client/types'
import { getRecipeFilters, searchRecipes } from '@/api/content/recipe'
import { usePagedList } from '@/composables/usePagedList'
import { useResource } from '@/composables/useResource'
import { onPullDown } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'

export function useRecipeSearch() {
  const typed = ref('')
  const category = ref('')
  const ingredient = ref('')
  let keyword = ''

  function fetchPage(paging: Paging) {
    // Later pages go on with the search of the first, whatever has been typed since.
    if (paging.page === 1) keyword = typed.value
    return searchRecipes({
      ...paging,
      keyword: keyword || undefined,
      cate_name: category.value || undefined,
      ingredient: ingredient.value || undefined,
    })
  }

  const filters = useResource(() => getRecipeFilters().then(recordOf), { silent: true })
  const recipes = usePagedList(fetchPage, {
    limit: 10,
    rows: (data) => data.list,
    resetOn: [category, ingredient],
    onError: (rejection) => toastFailure(rejection, '加载失败'),
  })
  onPullDown(recipes.reset)

  return { typed, category, ingredient, filters, recipes, doSearch: recipes.reset }
}
