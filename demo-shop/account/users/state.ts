/*
 * Holds each shop's users, seeds them with the demo accounts and manages the tokens that tie a
 * login to a uid. A seeded user is a blank one overlaid with its account's phone and password and
 * then with its own fields; a new user takes the same blank. The lookups return the stored objects
 * themselves, so callers edit a user by assigning to it. Tokens live in `shop.tokens`, apart from
 * the user, and must be revoked separately.
 */
import { randomUUID } from 'node:crypto'
import type { ProfileField, UserInfo } from '@/api/account/user'
import { defineState, type Shop } from '../../core/shop'

const PASSWORD = 'helan123'

/**
 * The default phone is ten digits followed by the uid, so uid 1 gets 13800000001. That makes
 * eleven digits only while the uid has one; a longer uid needs its phone passed in, as the
 * courier's is.
 */
const account = (uid: number, label: string, phone = `1380000000${uid}`) => ({
  uid,
  phone,
  password: PASSWORD,
  label,
})

export const ACCOUNTS = {
  shopper: account(1, 'shopper with orders and a balance'),
  newcomer: account(2, 'newcomer without orders'),
  distributor: account(3, 'distributor and SVIP member'),
  storeOwner: account(4, 'store manager, and the top store of the purchase chain'),
  admin: account(5, 'platform administrator'),
  clerk: account(6, 'store clerk with few permissions'),
  courier: account(7, 'courier', '13900000021'),
  middleStore: account(8, 'partner store under the top store'),
  lowerStore: account(9, 'partner store under the middle store'),
}

export type AccountName = keyof typeof ACCOUNTS
/**
 * The union of the account objects, so `seed` accepts only entries of `ACCOUNTS`.
 */
export type Account = (typeof ACCOUNTS)[AccountName]

/** Those who work on orders. */
export const STAFF_ACCOUNTS = [ACCOUNTS.storeOwner, ACCOUNTS.admin, ACCOUNTS.clerk, ACCOUNTS.courier]

/** The demo shop sends no SMS; this is the code of every request. */
export const SMS_CODE = '246810'

/** What the shop stores of a user. Counts that other areas own are added in `record.ts`. */
export interface User extends UserInfo {
  phone: string
  /**
   * Empty for a user who never set one, and the password login refuses such a user.
   */
  password: string
  /** The user's ids at WeChat and Apple. */
  openIds: string[]
  /** Amounts are texts with two decimals. These figures change only through `book` (`ledgers/state.ts`). */
  now_money: string
  brokerage_price: string
  integral: number
  /**
   * The uid of the user who invited this one, or 0 for nobody.
   */
  spread_uid: number
  can_spread: number
  /** The tier of the paid membership. */
  vip_type?: string
}

export const PROFILE_FIELDS: ProfileField[] = [
  { info: '姓名', tip: '请填写真实姓名', format: 'text', required: 1 },
  { info: '性别', tip: '请选择性别', format: 'radio', required: 0, singlearr: ['男', '女', '保密'] },
  { info: '生日', tip: '请选择生日', format: 'date', required: 0 },
  { info: '家庭人数', tip: '请填写家庭人数', format: 'num', required: 0 },
  { info: '邮箱', tip: '请填写邮箱', format: 'mail', required: 0 },
  { info: '备用电话', tip: '请填写备用电话', format: 'phone', required: 0 },
  { info: '身份证', tip: '请填写身份证号码', format: 'id', required: 0 },
  { info: '常住地址', tip: '请填写常住地址', format: 'address', required: 0 },
]

/**
 * Gives every required field a value, so that a seed or a sign-up names only what differs. The
 * avatars repeat after eight: uid 8 gets picture 8 and uid 9 gets picture 1 again.
 */
const blankUser = (shop: Shop, uid: number): User => ({
  uid,
  nickname: `禾岚用户${uid}`,
  avatar: shop.url(`/uploads/avatars/${((uid - 1) % 8) + 1}.png`),
  phone: '',
  password: '',
  openIds: [],
  real_name: '',
  extend_info: [],
  now_money: '0.00',
  integral: 0,
  brokerage_price: '0.00',
  commissionCount: '0.00',
  voucher_balance: '0.00',
  ai_balance: 0,
  vip_status: 2,
  vip_name: '',
  is_money_level: 0,
  pay_vip_status: 0,
  level_status: 1,
  is_store_owner: 0,
  grade_grade: 0,
  grade_name: '',
  grade_discount: 100,
  open_store_step: 0,
  can_spread: 0,
  spread_uid: 0,
  spread_open: 0,
  is_promoter: 0,
  promoter_status: -1,
})

export const PROMOTER = { can_spread: 1, spread_open: 1, is_promoter: 1, promoter_status: 1 }
/**
 * Includes the promoter's fields, so a partner store can also invite others.
 */
const PARTNER_STORE = {
  ...PROMOTER,
  is_store_owner: 1,
  open_store_step: 3,
}

/**
 * The inviter links form two chains that end at the store owner: shopper to distributor to store
 * owner, and lower store to middle store to store owner. The nine seeds carry the uids 1 to 9
 * without a gap, which `addUser` relies on for the next number.
 */
export const users = defineState((shop): User[] => {
  // The order of the spreads matters: the account's phone and password replace the blank ones, and
  // `fields` replaces the generated nickname.
  const seed = ({ uid, phone, password }: Account, fields: Partial<User>) => ({
    ...blankUser(shop, uid),
    phone,
    password,
    ...fields,
  })
  return [
    seed(ACCOUNTS.shopper, {
      nickname: '小满',
      real_name: '林小满',
      now_money: '500.00',
      integral: 1280,
      voucher_balance: '20.00',
      ai_balance: 60,
      vip_name: '银卡会员',
      spread_uid: ACCOUNTS.distributor.uid,
      extend_info: [
        { info: '姓名', value: '林小满' },
        { info: '性别', value: '1' },
        { info: '常住地址', value: '西湖区文三路', province: '浙江省', city: '杭州市', district: '西湖区' },
      ],
    }),
    seed(ACCOUNTS.newcomer, { nickname: '初禾' }),
    seed(ACCOUNTS.distributor, {
      ...PROMOTER,
      nickname: '青岚',
      real_name: '周青岚',
      now_money: '1260.50',
      integral: 5600,
      brokerage_price: '386.40',
      commissionCount: '320.00',
      spread_order_count: 12,
      vip_name: '金卡会员',
      vip_status: 3,
      is_money_level: 1,
      pay_vip_status: 1,
      vip_type: 'partner',
      pay_vip_level_name: 'SVIP合伙人',
      pay_vip_forever: 1,
      pay_vip_discount: 90,
      grade_grade: 2,
      grade_name: '创业团长',
      grade_discount: 95,
      spread_uid: ACCOUNTS.storeOwner.uid,
    }),
    seed(ACCOUNTS.storeOwner, {
      ...PARTNER_STORE,
      nickname: '陈店长',
      real_name: '陈嘉禾',
      grade_grade: 4,
      grade_name: '中批发商',
      grade_discount: 85,
      now_money: '3000.00',
      integral: 9800,
      brokerage_price: '1580.00',
      commissionCount: '1200.00',
    }),
    seed(ACCOUNTS.admin, { nickname: '沈知秋', real_name: '沈知秋' }),
    seed(ACCOUNTS.clerk, { nickname: '小禾', real_name: '许小禾' }),
    seed(ACCOUNTS.courier, { nickname: '小川', real_name: '赵小川' }),
    seed(ACCOUNTS.middleStore, {
      ...PARTNER_STORE,
      nickname: '麦香小铺',
      real_name: '何麦香',
      grade_grade: 3,
      grade_name: '小批发商',
      grade_discount: 90,
      spread_uid: ACCOUNTS.storeOwner.uid,
    }),
    seed(ACCOUNTS.lowerStore, {
      ...PARTNER_STORE,
      nickname: '谷雨鲜生',
      real_name: '方谷雨',
      grade_grade: 2,
      grade_name: '创业团长',
      grade_discount: 95,
      spread_uid: ACCOUNTS.middleStore.uid,
    }),
  ]
})

export function userById(shop: Shop, uid: number): User {
  const user = users(shop).find((candidate) => candidate.uid === uid)
  // A plain error and not a refusal: callers pass a uid they took from a login or a stored record,
  // so a miss means broken state.
  if (!user) throw new Error(`no user ${uid}`)
  return user
}

/**
 * Several users can have an empty phone, such as closed accounts, so an empty text must match none
 * of them.
 */
export const userByPhone = (shop: Shop, phone: string): User | undefined =>
  users(shop).find((user) => user.phone !== '' && user.phone === phone)

export function addUser(shop: Shop, fields: Partial<User>): User {
  // The uid is the length of the list plus one, so the first new user after the nine seeds gets
  // 10. This stays unique only while no user is removed; closing an account therefore keeps its
  // record.
  const user = { ...blankUser(shop, users(shop).length + 1), ...fields }
  users(shop).push(user)
  return user
}

export function issueToken(shop: Shop, uid: number): string {
  const token = randomUUID()
  // Earlier tokens stay in the map, so one user can be signed on from several devices.
  shop.tokens.set(token, uid)
  return token
}

/** Ends every login of a user. */
export function revokeTokens(shop: Shop, uid: number): void {
  // Deleting the current entry while looping over a Map is well defined and skips no other entry.
  for (const [token, owner] of shop.tokens) if (owner === uid) shop.tokens.delete(token)
}
