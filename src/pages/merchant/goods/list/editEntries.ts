/*
 * Decides which edits are offered for one product and under which permission code. `editEntries`
 * picks from a fixed table by three facts: whether the product is a copy, whether the user is an
 * administrator and whether there are store categories. It only attaches the codes; holding them
 * against the user's rights is left to the caller.
 */
import IconCategory from '~icons/ri/apps-2-line'
import IconStock from '~icons/ri/archive-2-line'
import IconPrice from '~icons/ri/money-cny-circle-line'
import IconLabel from '~icons/ri/price-tag-3-line'
import type { MerchantGoods } from '@/api/staff/goods'
import { isOn } from '@/utils/values'

export const MAY = {
  show: 'mall-admin-product-show',
  price: 'mall-admin-product-edit_price_stock',
  stock: 'mall-admin-product-edit-stock',
  category: 'mall-admin-product-edit-category',
  label: 'mall-admin-product-edit-label',
}

export const MAY_EDIT = [MAY.price, MAY.stock, MAY.category, MAY.label].join()

/**
 * Both price entries look alike and share a code; only the key tells the caller which of the two
 * was chosen.
 */
const ENTRIES = {
  price: { text: '修改价格', auth: MAY.price, icon: IconPrice },
  storePrice: { text: '修改价格', auth: MAY.price, icon: IconPrice },
  stock: { text: '修改库存', auth: MAY.stock, icon: IconStock },
  category: { text: '商品分类', auth: MAY.category, icon: IconCategory },
  label: { text: '商品标签', auth: MAY.label, icon: IconLabel },
}

export type Editor = keyof typeof ENTRIES

/**
 * `auth` comes after the spread, so a code that is passed in replaces the one from the table.
 */
const entry = (action: Editor, auth = ENTRIES[action].auth) => ({ ...ENTRIES[action], action, auth })

/** What the edit sheet offers for a product, to those who hold each entry's code. */
export function editEntries(
  goods: Pick<MerchantGoods, 'pid'>,
  { isAdmin, hasStoreCategories }: { isAdmin: boolean; hasStoreCategories: boolean },
) {
  // A copy never gets the label entry, and gets the category entry only with store categories.
  const isCopy = isOn(goods.pid)
  return [
    !isAdmin && entry(isCopy ? 'storePrice' : 'price'),
    entry('stock', isAdmin ? MAY.price : MAY.stock),
    (!isCopy || hasStoreCategories) && entry('category'),
    !isCopy && entry('label'),
  ].filter((offered) => offered !== false)
}
