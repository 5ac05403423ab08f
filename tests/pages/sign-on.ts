import type { App } from '../support/app'
import type { PageCase } from '../support/pages'
import { agree, enterSmsCode, field } from '../support/signOn'

const url = '/pages/mine/login/index'
const BINDING = '/pages/mine/binding_phone/index'

async function press(app: App, ...names: string[]) {
  for (const name of names) await app.button(name).click()
}

export default [
  { name: 'sign-on', url, shows: '禾岚食品优选' },
  { name: 'sign-on-account', url, act: (app) => press(app, '账号登录'), shows: '忘记密码' },
  { name: 'sign-on-register', url, act: (app) => press(app, '账号登录', '立即注册'), shows: '注册账号' },
  {
    name: 'sign-on-captcha',
    url,
    async act(app) {
      await agree(app)
      await field(app, '请输入手机号码').fill('13900000000')
      await press(app, '获取验证码')
      await app.screen.getByAltText('验证图片').click()
    },
    shows: '请依次点击',
  },
  {
    name: 'sign-on-wechat',
    url: '/pages/mine/wechat_login/index',
    storage: {
      BASIC_CONFIG: { logo_url: '/uploads/system/qk_logo_square_240.png', site_name: '禾岚食品优选' },
    },
    shows: '禾岚食品优选',
  },
  { name: 'sign-on-binding', url: `${BINDING}?pageType=0`, shows: '首次登录会自动注册' },
  {
    name: 'sign-on-profile-editor',
    url: `${BINDING}?authKey=key`,
    async act(app) {
      await field(app, '填写手机号码').fill('13900000000')
      await enterSmsCode(app)
      await press(app, '绑定手机号')
    },
    shows: '禾岚食品优选 申请',
  },
  { name: 'sign-on-reset-password', url: '/pages/mine/retrievePassword/index', shows: '找回密码' },
  { name: 'sign-on-change-phone', url: '/pages/mine/user_phone/index', as: 'shopper', shows: '确认绑定' },
  {
    name: 'sign-on-change-password',
    url: '/pages/mine/user_pwd_edit/index',
    as: 'shopper',
    shows: '138****0001',
  },
] satisfies PageCase[]
