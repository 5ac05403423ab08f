import { captchas } from '#demo/account/sign-on/captcha'
import { ACCOUNTS, SMS_CODE } from '#demo/account/users/state'
import type { App } from './app'
import { ROUTES } from './routes'
import { expect } from './test'

export const agree = (app: App) => app.checkbox('已阅读并同意').check()

/** Clicks the words of the open captcha, in order unless told otherwise. */
export async function solveCaptcha(app: App, { backwards = false } = {}): Promise<void> {
  const picture = app.screen.getByAltText('验证图片')
  await picture.click({ trial: true })
  const scale = await picture.evaluate((image) => image.clientWidth / 330)
  const answer = [...captchas(app.shop).answers.values()].at(-1)!
  for (const { x, y } of backwards ? answer.toReversed() : answer)
    await picture.click({ position: { x: x * scale, y: y * scale } })
}

/** Asks for an SMS code, passes the captcha and types the code. */
export async function enterSmsCode(app: App): Promise<void> {
  await app.button('获取验证码').click()
  await solveCaptcha(app)
  await expect(app.button(/^剩余 \d+s$/)).toBeDisabled()
  await app.field(/验证码/).fill(SMS_CODE)
}

/** Fills in the account form of the open sign-on page. */
export async function enterAccount(
  app: App,
  { phone, password }: { phone: string; password: string },
): Promise<void> {
  await app.expectRoute(ROUTES.login)
  await app.button('账号登录').click()
  await app.field('请输入手机号码').fill(phone)
  await app.field('请输入密码').fill(password)
  await agree(app)
}

/** Signs on through the open sign-on page, and waits until it has gone. */
export async function signOn(
  app: App,
  account: { phone: string; password: string } = ACCOUNTS.shopper,
): Promise<void> {
  await enterAccount(app, account)
  await app.button('立即登录').click()
  await expect(app.screen).not.toHaveAttribute('data-route', ROUTES.login)
}
