/*
 * Answers the app's questions about the shop as a whole: name, logo, theme, adverts, page designs,
 * commission settings and agreements. Most handlers hand out parts of `site(shop)` unchanged, and
 * the one POST route passes a referral on to `refer`.
 */
import type * as api from '@/api/content/site'
import { userById } from '../../account/users/state'
import { get, post, type Route } from '../../core/routes'
import { refer } from '../../partners/invitations/state'
import { agreementOf } from './agreements'
import { site, SITE_NAME } from './state'

/**
 * Handlers read `site(shop)` anew on each call, so a setting changed in place shows in the next
 * reply. The colour route ignores its `:name`. Binding a referrer needs a login, because
 * `call.uid` refuses a guest before `refer` runs; a missing `spid` reaches `refer` as 0.
 */
export const siteRoutes: Route[] = [
  get<typeof api.getLogoConfig>('wechat/get_logo', ({ shop }) => ({
    cross_store_verification: 1,
    logo_url: shop.url('/uploads/system/qk_logo_square_240.png'),
    site_name: SITE_NAME,
    store_user_agreement: 1,
    wechat_auth_switch: 1,
  })),

  get<typeof api.getCopyright>('get_copyright', ({ shop }) => ({
    wechat_status: 1,
    record_No: '演示ICP备00000000号',
    copyrightContext: `${SITE_NAME} · 从田间到餐桌`,
    copyrightImage: '',
    site_logo: shop.url('/uploads/system/qk_logo_square_240.png'),
    site_name: SITE_NAME,
  })),

  get<typeof api.getColorChange>('v2/diy/color_change/:name', ({ shop }) => ({
    status: site(shop).theme,
    navigation: site(shop).navigation,
  })),

  get<typeof api.getOpenAdvert>('get_open_adv', ({ shop }) => site(shop).advert),

  get<typeof api.getProductDesign>('v2/diy/product_detail', ({ shop }) => ({
    product_detail: site(shop).productDesign,
    product_category: site(shop).categoryDesign,
    product_video_status: site(shop).productVideo,
  })),

  get<typeof api.getBrokerageSetting>('agent/brokerage', ({ shop }) => site(shop).brokerage),

  get<typeof api.getFloatingMenu>('diy/get_suspended', ({ shop }) => site(shop).floatingMenu),

  get<typeof api.getUserAgreement>('user_agreement/:type', (call) => agreementOf(call.text('type'))),

  post<typeof api.bindSpread>('user/spread', (call) =>
    refer(call.shop, userById(call.shop, call.uid), call.number('spid')),
  ),
]
