/*
 * Answers the invitation pages: the reward rules with the user's own earnings, the list of
 * invitees and a business card, and takes in the invite code routes. Earnings and members are
 * worked out from the shop on each call, whereas the rules, the listed earners and the card's
 * company details are fixed.
 */
import type * as api from '@/api/partners/distribution'
import { userById } from '../../account/users/state'
import { dayText } from '../../core/clock'
import { get } from '../../core/routes'
import { earnedBy } from '../distribution/agentLevels'
import { inviteCodeRoutes } from './codeRoutes'
import { inviteesOf } from './state'

/**
 * The texts carry no numbers of their own; the handler numbers them by position, so reordering
 * them is enough to renumber.
 */
const RULES = [
  '把你的专属海报或链接分享给好友，好友注册后即邀请成功。',
  '好友下单并确认收货后，奖励计入你的收益。',
  '订单发生退款时，对应的奖励会被扣回。',
]

const EARNERS = [
  { nickname: '麦**', price: '28.60' },
  { nickname: '南**', price: '56.00' },
  { nickname: '谷**', price: '12.80' },
]

export const invitationRoutes = [
  ...inviteCodeRoutes,

  get<typeof api.getAgentInfo>('v2/agent/agent_info', (call) => ({
    list: EARNERS,
    price: earnedBy(call.shop, call.uid).toFixed(2),
    agreement: RULES.map((rule, index) => `<p>${index + 1}. ${rule}</p>`).join(''),
  })),

  get<typeof api.getAgentUserList>('v2/agent/agent_user_list/:type', (call) => {
    // Type 0 keeps every invitee; any other number keeps only those with at least one order.
    const members = inviteesOf(call.shop, call.uid).filter(
      ({ orderCount }) => orderCount || !call.number('type'),
    )
    const list = call.page(members).map(({ uid, nickname, avatar, joinedAt }) => ({
      uid,
      nickname,
      avatar,
      spread_time: dayText(joinedAt),
    }))
    // The count covers the whole filtered list, while the list holds one page of it.
    return { count: members.length, list }
  }),

  get<typeof api.getBusinessCardInfo>('marketing/card/info', (call) => {
    // An empty real_name gives way to the nickname. The position depends on is_store_owner, which
    // approving a store application sets to 1.
    const { uid, avatar, nickname, real_name, phone, is_store_owner } = userById(call.shop, call.uid)
    return {
      owner: { uid },
      info: {
        head_photo: avatar,
        user_name: real_name || nickname,
        company_name: '杭州禾岚食品有限公司',
        position: is_store_owner ? '门店店长' : '好物推荐官',
        tel: phone,
        email: `member${uid}@helan.example`,
        address: '浙江省杭州市西湖区文三路 88 号',
        wechat_number: `helan_${uid}`,
        profile: '<p>爱吃，也爱逛产地。家庭采购、企业团购和节日礼盒，都欢迎来找我聊聊。</p>',
      },
      extra: [
        { label: '服务时间', type: 'text', value: '每天 9:00 - 21:00' },
        { label: '团购热线', type: 'tel', value: '0571-88880000' },
        { label: '主营品类', type: 'richtext', value: '<b>时令果蔬</b>、肉禽蛋品、海鲜水产' },
        { label: '本季推荐', type: 'image', value: call.shop.url('/uploads/goods/gift-box-wide.png') },
      ],
    }
  }),
]
