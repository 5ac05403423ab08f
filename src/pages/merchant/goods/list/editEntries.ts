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

export type Editor = 'price' | 'storePrice' | 'stock' | 'category' | 'label'

export interface EditEntry {
  text: string
  editor: Editor
  auth: string
}

/** What the edit sheet offers for a product, to those who hold each entry's code. */
export function editEntries(
  goods: Pick<MerchantGoods, 'pid'>,
  { isAdmin, hasStoreCategories }: { isAdmin: boolean; hasStoreCategories: boolean },
): EditEntry[] {
  const isCopy = isOn(goods.pid)
  const entries: (EditEntry | false)[] = [
    !isAdmin && { text: '修改价格', editor: isCopy ? 'storePrice' : 'price', auth: MAY.price },
    { text: '修改库存', editor: 'stock', auth: isAdmin ? MAY.price : MAY.stock },
    (!isCopy || hasStoreCategories) && { text: '商品分类', editor: 'category', auth: MAY.category },
    !isCopy && { text: '商品标签', editor: 'label', auth: MAY.label },
  ]
  return entries.filter((entry) => entry !== false)
}
