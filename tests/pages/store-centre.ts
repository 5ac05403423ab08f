import type { Shop } from '#demo/core/shop'
import { ACCOUNTS, userById, type AccountName, type User } from '#demo/users/state'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

const { storeCentre: centre, purchaseZone: zone, businessReport: report } = ROUTES

const changing = (account: AccountName, fields: Partial<User>, url: string) => ({
  as: account,
  url(shop: Shop) {
    Object.assign(userById(shop, ACCOUNTS[account].uid), fields)
    return url
  },
})

export default [
  { name: 'partner-centre', url: centre, as: 'middleStore', shows: '本月进货金额' },
  {
    name: 'partner-centre-locked',
    ...changing('lowerStore', { is_biz_user: 0 }, centre),
    shows: '该功能需要门店身份',
  },
  { name: 'partner-payee', url: ROUTES.payee, as: 'storeOwner', shows: '删除重传' },
  { name: 'partner-payee-refused', url: ROUTES.payee, as: 'shopper', shows: '还不能设置联系方式' },
  {
    name: 'partner-zone',
    url: zone,
    as: 'storeOwner',
    act: (app) => app.text('报单积分').click(),
    shows: /^\+\d+$/,
  },
  {
    name: 'partner-zone-member',
    ...changing('distributor', { open_store_step: 1 }, zone),
    shows: '还差开店这一步',
  },
  { name: 'partner-zone-unreachable', url: zone, as: 'lowerStore', shows: '收款方还没填联系方式' },
  { name: 'partner-zone-prompt', url: zone, as: 'middleStore', shows: '点击上传好友码' },
  { name: 'partner-zone-wechat', url: zone, as: 'storeOwner', act: tapping('加微信'), shows: '联系公司' },
  { name: 'partner-profit', url: ROUTES.profitSharing, as: 'storeOwner', shows: '2 单待线下结算' },
  {
    name: 'partner-report',
    url: `${report}?period=custom`,
    as: 'middleStore',
    shows: '数据口径：麦香小铺',
  },
] satisfies PageCase[]
