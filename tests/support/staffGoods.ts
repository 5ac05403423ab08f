import type { Locator } from '@playwright/test'
import type { App } from './app'
import { STAFF_ROUTES } from './staff'

export const GOODS_ROUTES = {
  list: STAFF_ROUTES.goods,
  prices: 'pages/merchant/goods/specs',
  storePrices: 'pages/merchant/goods/specsStore',
  stocks: 'pages/merchant/goods/specsStock',
  publish: 'pages/merchant/goods/productAdd',
} as const

/** The card of a product in the staff's list, or of a spec on a per-spec page. */
export const cardOf = (app: App, name: string): Locator => app.screen.getByRole('article', { name })

/** Opens a product's edit sheet, and one of its entries. */
export async function editGoods(app: App, name: string, entry?: string): Promise<void> {
  await cardOf(app, name).getByRole('button', { name: '编辑' }).click()
  if (entry) await app.tap(entry)
}

export async function tick(app: App, ...names: string[]): Promise<void> {
  for (const name of names) await app.checkbox(name).click()
}

/** Opens the picker of a form's row, and confirms one of its options. */
export async function pickOption(app: App, row: string, option: string): Promise<void> {
  await app.tap(new RegExp(`^${row} `))
  await app.dialog.getByRole('button', { name: option, exact: true }).click()
  await app.tap('确定')
}
