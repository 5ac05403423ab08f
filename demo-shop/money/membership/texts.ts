/*
 * Holds the fixed wording of the membership pages: the list of rights, turned into records with an
 * icon address and an HTML text, and the terms of the card.
 */
import type { MemberRight } from '@/api/wallet/membership'
import type { Shop } from '../../core/shop'

// prettier-ignore
const RIGHTS: [title: string, icon: string, explain: string, what: string, how: string][] = [
  ['会员专价', 'price-tag-3-fill', '精选好物享会员价，低至 9 折', '带有 SVIP 标识的商品按会员价结算，不限次数。', '登录后下单，结算时自动按会员价计算。'],
  ['专属好券', 'coupon-3-fill', '会员专属优惠券，随时可领', '满减券、折扣券与品类券，只对会员开放。', '在「会员优惠券」领取，下单时选用。'],
  ['运费减半', 'truck-fill', '快递到家，运费立减一半', '未达包邮门槛的订单，运费按五折收取。', '提交订单时自动减免，无需领取。'],
  ['到店折扣', 'store-2-fill', '门店付款享 9 折', '在禾岚各门店消费，整单按会员折扣支付。', '打开「到店付款」，输入金额即可看到会员价。'],
  ['优先客服', 'customer-service-2-fill', '专属客服，优先为您处理', '咨询与售后申请优先接入，生鲜问题当天答复。', '在「联系客服」发起对话即可。'],
]

/**
 * The id is the position plus one, so the first right is 1 and moving a row in RIGHTS renumbers
 * those after it.
 */
export const memberRights = (shop: Shop): MemberRight[] =>
  RIGHTS.map(([title, icon, explain, what, how], index) => ({
    ...{ id: index + 1, title, explain, pic: shop.url(`/uploads/icons/${icon}.png`) },
    content: `<h3>权益说明</h3><p>${what}</p><h3>如何使用</h3><p>${how}</p><h3>适用范围</h3><p>体验官与合伙人均可享有，永久有效，限本人账号使用。</p>`,
  }))

/**
 * These clauses repeat in words what `usedCodes` and `grantTier` do, such as one use per card and
 * gifts paid again on an upgrade; they don't follow by themselves when that code changes.
 */
export const CLAUSE = {
  title: '禾岚 SVIP 会员条款',
  content: [
    '<h3>1. 开通</h3><p>会员卡可在线购买，也可凭门店发放的卡号与卡密激活，每张卡限用一次。</p>',
    '<h3>2. 开卡礼包</h3><p>购物红包与积分即时到账，现场礼品请到门店领取。</p>',
    '<h3>3. 升级</h3><p>升级按高档全价支付，原有权益保留，并按新档重发礼包。</p>',
  ].join(''),
}
