/*
 * Lists page cases for signing in, registering, binding a phone and changing credentials.
 * Multi-step rows act in the order a person would, because later steps depend on earlier ones.
 * Accounts are named just where a page needs a signed-in user.
 */
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'
import { agree, enterSmsCode } from '../support/signOn'

const url = ROUTES.login

export default [
  { name: 'sign-on', url, shows: '禾岚食品优选' },
  { name: 'sign-on-account', url, act: tapping('账号登录'), shows: '忘记密码' },
  { name: 'sign-on-register', url, act: tapping('账号登录', '立即注册'), shows: '注册账号' },
  {
    name: 'sign-on-captcha',
    url,
    async act(app) {
      // Consent comes before the code is requested, and the number is filled in before that too.
      // The captcha can then open, and clicking its picture brings up the prompt to click in
      // order.
      await agree(app)
      await app.field('请输入手机号码').fill('13900000000')
      await app.tap('获取验证码')
      await app.screen.getByAltText('验证图片').click()
    },
    shows: '请依次点击',
  },
  {
    name: 'sign-on-wechat',
    url: 'pages/mine/wechat_login/index',
    storage: {
      BASIC_CONFIG: { logo_url: '/uploads/system/qk_logo_square_240.png', site_name: '禾岚食品优选' },
    },
    shows: '禾岚食品优选',
  },
  { name: 'sign-on-binding', url: `${ROUTES.bindPhone}?pageType=0`, shows: '首次登录会自动注册' },
  {
    name: 'sign-on-profile-editor',
    url: ROUTES.bindPhone,
    storage: { snsapiKey: 'key' },
    async act(app) {
      await app.field('填写手机号码').fill('13900000000')
      // The code belongs to the number entered just before, and both must be in place when the
      // binding button is tapped.
      await enterSmsCode(app)
      await app.tap('绑定手机号')
    },
    shows: '禾岚食品优选 申请',
  },
  { name: 'sign-on-reset-password', url: ROUTES.resetPassword, shows: '找回密码' },
  { name: 'sign-on-change-phone', url: ROUTES.changePhone, as: 'shopper', shows: '确认绑定' },
  {
    name: 'sign-on-change-password',
    url: ROUTES.changePassword,
    as: 'shopper',
    shows: '138****0001',
  },
] satisfies PageCase[]
