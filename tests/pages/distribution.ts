/*
 * Page cases for distribution: levels, commission, team, invitations and members. Rows are opened
 * as the distributor unless they name an account, and level cases that need another standing
 * change the shop first. The amounts and counts expected here come from the demo shop's data, so a
 * change there can break them.
 */
import { ACCOUNTS, userById } from '#demo/account/users/state'
import { DESIGN } from '#demo/content/designs/ids'
import type { Shop } from '#demo/core/shop'
import { promote, STORE_LEVELS } from '#demo/partners/applications/ladder'
import { filed } from '../support/applications'
import type { PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'
import { expect } from '../support/test'

/**
 * Runs `prepare` on the shop before handing back the route; its result is ignored, so any function
 * that changes the shop will do, such as filing an application or promoting a user.
 */
const after = (route: string, prepare: (shop: Shop) => unknown) => (shop: Shop) => {
  prepare(shop)
  return route
}

/**
 * The same link serves two cases: opened without an account it shows the inviter, and opened by
 * the distributor it says no binding is needed.
 */
const invitationOf = (uid: number) => `${ROUTES.invitation}?spread_uid=${uid}`

const rows: PageCase[] = [
  { name: 'spread-level-progress', url: ROUTES.levelCentre, as: 'middleStore', shows: '还差 ¥1.76万' },
  { name: 'spread-level-entry', url: ROUTES.levelCentre, as: 'shopper', shows: '四季臻选礼盒' },
  {
    name: 'spread-level-rejected',
    url: after(ROUTES.levelCentre, (shop) => filed(shop, 'level', 'rejected', 'storeOwner')),
    as: 'storeOwner',
    shows: '驳回原因',
  },
  {
    name: 'spread-level-top',
    url: after(ROUTES.levelCentre, (shop) =>
      promote(userById(shop, ACCOUNTS.storeOwner.uid), STORE_LEVELS[3]!),
    ),
    as: 'storeOwner',
    shows: '你已是最高等级 大批发商 · 8折',
  },
  { name: 'spread-agent', url: ROUTES.agentLevel, shows: '还差 3 人' },
  { name: 'spread-agent-none', url: ROUTES.agentLevel, as: 'lowerStore', shows: '青苗推客未解锁' },
  { name: 'spread-zone', url: ROUTES.upgradeZone, as: 'lowerStore', shows: '即可直接升级到小批发商' },
  {
    name: 'spread-zone-empty',
    url: `${ROUTES.upgradeZone}?id=${DESIGN.levelUpgrade + 1}`,
    shows: '正在建设中',
  },
  { name: 'spread-centre', url: ROUTES.distributionCentre, shows: '636.40' },
  {
    name: 'spread-poster',
    url: ROUTES.invitationPoster,
    // Waits until all three posters are drawn; the save button's text alone would not prove that.
    act: (app) => expect(app.screen.getByAltText(/^海报/)).toHaveCount(3),
    shows: '保存海报',
  },
  { name: 'spread-commission', url: `${ROUTES.commission}?type=1`, shows: '+124.00' },
  { name: 'spread-withdrawals', url: `${ROUTES.commission}?type=4`, shows: '原因：收款码与账号不一致' },
  { name: 'spread-terms', url: ROUTES.distributionTerms, shows: '结算与提现' },
  { name: 'spread-team', url: ROUTES.team, shows: '共 7 位推广人' },
  { name: 'spread-invitation', url: invitationOf(3), as: undefined, shows: '手机号：138****0003' },
  { name: 'spread-invitation-own', url: invitationOf(3), shows: '无需绑定' },
  { name: 'spread-invitation-invalid', url: ROUTES.invitation, shows: '邀请参数错误' },
  { name: 'spread-code', url: ROUTES.inviteCode, shows: 'HL0003' },
  { name: 'spread-members', url: ROUTES.members, shows: '共 7 人' },
  { name: 'spread-members-empty', url: ROUTES.members, as: 'lowerStore', shows: '还没有推广记录' },
]

/**
 * An explicit `as: undefined` also overrides the default, because spreading copies the key with
 * its undefined value. That is how `spread-invitation` stays without an account, while a row that
 * leaves `as` out becomes the distributor.
 */
export default rows.map((row): PageCase => ({ as: 'distributor', ...row }))
