import type { RegionNames } from '@/api/account/address'
import { path } from '@/api/client/path'
import { request } from '@/api/client/request'
import type { Flag, Id, Numeric, OrEmpty } from '@/api/client/types'
import type { Region } from '@/api/content/site'

/** How far the review of an application has come. */
export interface Review {
  /** 0 waiting, 1 approved, 2 rejected. */
  status?: Numeric
  add_time?: string
  /** Empty until it is decided. */
  status_time?: string
  fail_msg?: string
}

/** Issued with an approval. Never log or store it. */
export interface BackOfficeLogin {
  url?: string
  account?: string
  pwd?: string
}

export interface ApplyRecord extends Review {
  id: number
  system_name: string
}

export interface StoreApplyRecord extends ApplyRecord {
  /** A record without it applies for a store. */
  apply_scene?: 'store' | 'level'
  target_level_id?: Numeric
}

/** What an applicant fills in about a store. */
export interface StoreMaterials {
  system_name: string
  /** The contact person. */
  name: string
  phone: string
  images: string[]
  /** The street address within the region. */
  detail: string
  /** 1 an individual, 2 a company. */
  apply_type: number
  /** The individual, or the company's legal representative. */
  applicant_name: string
  card_id: string
  company_name: string
  credit_code: string
  contact_phone: string
}

export interface StorePoint {
  /** GCJ-02; empty for a region chosen by hand. */
  latitude: Numeric
  longitude: Numeric
}

export interface StoreApplication extends StoreMaterials, StorePoint {
  captcha: ''
  business_license: string
  address: RegionNames & { city_id: Id }
}

export interface LevelApplication extends StoreApplication, RegionNames {
  level_id: number
  /** 0 files a new one. */
  apply_id: Id
  address_text: string
}

export interface StoreApplyDetail extends Partial<StoreMaterials & StorePoint>, Review, BackOfficeLogin {
  city_list?: Region[]
  city_id?: Id
}

export interface SupplierApplication {
  company_name: string
  credit_code: string
  name: string
  phone: string
  main_category: string
  supply_area: string
  supply_capacity: string
  business_license: string
  food_license: string
  captcha: ''
}

export interface SupplierApplyDetail extends Partial<SupplierApplication>, Review, BackOfficeLogin {
  /** These stand in for an empty `company_name` and `business_license`. */
  system_name?: string
  images?: string[]
}

export interface PromoterApplication {
  nickname: string
  uid: Id
  phone: string
  /** The SMS code. */
  code: string
  real_name: string
}

export interface PromoterApplicant extends Partial<Omit<PromoterApplication, 'code'>>, Review {
  /** The application's id; absent before the first. */
  id?: Id
  refusal_reason?: string
}

export interface PromoterApplyInfo {
  user: OrEmpty<PromoterApplicant>
  agreement: OrEmpty<{ content: string }>
}

/** The id of a filed application, bare or in a record. */
export type Filed = OrEmpty<{ id?: Id }> | Id

/** Which of the goods that open a store the user has bought. */
export const checkEntryPurchase = () =>
  request.get<{ bought: Flag; purchased: Id[] }>('user/apply/store/check_purchase')

/** Store and level applications, newest first. */
export const getStoreApplyRecord = () => request.get<StoreApplyRecord[]>('user/apply/store/record')

export const getStoreApplyDetail = (id: Id) =>
  request.get<OrEmpty<StoreApplyDetail>>(path`user/apply/store/${id}`)

/** Here and below, id 0 files a new application and any other replaces that one. */
export const applyForStore = (id: Id, application: StoreApplication) =>
  request.post<Filed>(path`user/apply/store/${id}`, application)

export const applyForLevel = (application: LevelApplication) =>
  request.post('level_apply/store_profile', application)

export const getSupplierApplyRecord = () => request.get<ApplyRecord[]>('user/apply/record')

/** A supplier's application. */
export const getApplyDetail = (id: Id) => request.get<OrEmpty<SupplierApplyDetail>>(path`user/apply/${id}`)

export const applyAsSupplier = (id: Id, application: SupplierApplication) =>
  request.post<Filed>(path`user/apply/supplier/${id}`, application)

export const getPromoterApplyInfo = () => request.get<PromoterApplyInfo>('user/promoter/apply/info')

export const applyAsPromoter = (id: Id, application: PromoterApplication) =>
  request.post<Filed>(path`user/promoter/apply/${id}`, application)
