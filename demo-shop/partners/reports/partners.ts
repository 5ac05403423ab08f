import type { ReportContact } from '@/api/report'
import { ACCOUNTS, userById, users, type User } from '../../account/users/state'
import { defineState, type Shop } from '../../core/shop'
import { qrPicture } from '../../pictures/inline'

/** Stands for the company wherever a partner's uid is expected. */
export const COMPANY = 0

/** Partner stores are numbered apart from the shop's own. */
const FIRST_STORE_ID = 100

const STORE_NAMES: Record<number, string> = { [ACCOUNTS.storeOwner.uid]: '嘉禾优选' }

/** What a store leaves for its lower stores to reach it. `wechat` is a phone number. */
interface Payee {
  wechat: string
  qrcode: string
}

/** By uid. The middle store has left none yet. */
export const payees = defineState((shop) => {
  const seed = (uid: number, wechat: string) =>
    [uid, { wechat, qrcode: qrPicture(shop.url(`/friends/${uid}`)) }] as const
  return new Map<number, Payee>([
    seed(COMPANY, '4008001000'),
    seed(ACCOUNTS.storeOwner.uid, ACCOUNTS.storeOwner.phone),
    seed(ACCOUNTS.lowerStore.uid, ACCOUNTS.lowerStore.phone),
  ])
})

const ownsStore = (user?: User) => Boolean(user?.is_store_owner)

export const isPartner = (shop: Shop, uid: number): boolean =>
  ownsStore(users(shop).find((user) => user.uid === uid))

/** The nearest store among a user's referrers, else the company. */
export function upperOf(shop: Shop, uid: number): number {
  const passed = new Set([uid])
  let upper = userById(shop, uid).spread_uid
  while (upper && !passed.has(upper)) {
    if (isPartner(shop, upper)) return upper
    passed.add(upper)
    upper = userById(shop, upper).spread_uid
  }
  return COMPANY
}

/** Whether there is anybody to buy from. A store without an upper store has the company. */
export const hasUpper = (shop: Shop, uid: number): boolean =>
  isPartner(shop, uid) || upperOf(shop, uid) !== COMPANY

/** A link of the chain as the others see it. `discount` is the percentage of the retail price that it pays. */
export function partner(shop: Shop, uid: number) {
  const { wechat = '', qrcode = '' } = payees(shop).get(uid) ?? {}
  const user = uid === COMPANY ? undefined : userById(shop, uid)
  return {
    uid,
    store_id: user ? FIRST_STORE_ID + uid : 0,
    store_name: user ? (STORE_NAMES[uid] ?? user.nickname) : '禾岚食品总部',
    level_name: user ? (user.grade_name ?? '') : '公司',
    avatar: user?.avatar ?? '',
    phone: user?.phone ?? wechat,
    discount: Number(user?.grade_discount ?? 100),
    wechat,
    wechat_qrcode: qrcode,
  }
}

export const nameOf = (shop: Shop, uid: number): string => partner(shop, uid).store_name

/** Who receives a user's money. */
export function receiverOf(shop: Shop, uid: number): ReportContact {
  const receiver = partner(shop, upperOf(shop, uid))
  return {
    has_upper: Number(hasUpper(shop, uid)),
    receiver_name: receiver.store_name,
    receiver_level_name: receiver.level_name,
    receiver_uid: receiver.uid,
    receiver_store_id: receiver.store_id,
    receiver_phone: receiver.phone,
    wechat: receiver.wechat,
    wechat_qrcode_url: receiver.wechat_qrcode,
  }
}
