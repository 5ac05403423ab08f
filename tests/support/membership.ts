import type { App } from './app'

/** Fills in the open activation form and sends it with a double tap. */
export async function activateCard(app: App, card: { code: string; password: string }): Promise<void> {
  await app.field('请输入卡号').fill(card.code)
  await app.field('请输入卡密').fill(card.password)
  await app.doubleTap(app.button('确认激活'))
}
