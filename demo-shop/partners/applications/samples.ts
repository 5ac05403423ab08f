/*
 * Builds ready-filled application forms from fixed sample values, so that demo records start with
 * each field of the form set. Each call returns a new object, and the store form lets its caller
 * replace single fields, because the overrides are spread last.
 */
import type { StoreApplication, SupplierApplication } from '@/api/partners/applications'
import { matchRegions } from '../../account/regions/tree'
import type { Shop } from '../../core/shop'

/**
 * The store form spreads these names into its address and also passes their values, in this key
 * order, to matchRegions. The id of the last match becomes city_id, or 0 when nothing matches, so
 * the keys should keep running from province down to street.
 */
const REGION = { province: '浙江省', city: '杭州市', district: '西湖区', street: '翠苑街道' }

const licence = (shop: Shop) => shop.url('/uploads/attach/samples/licence.png')

/** A complete store form. */
export const storeMaterials = (shop: Shop, fields?: Partial<StoreApplication>): StoreApplication => ({
  system_name: '初禾鲜果铺',
  name: '何初禾',
  phone: '13800000002',
  captcha: '',
  images: [licence(shop)],
  detail: '文三路 259 号',
  apply_type: 1,
  applicant_name: '何初禾',
  card_id: '330106199001010000',
  company_name: '',
  credit_code: '',
  business_license: '',
  contact_phone: '',
  address: { ...REGION, city_id: matchRegions(Object.values(REGION)).at(-1)?.id ?? 0 },
  latitude: 30.2795,
  longitude: 120.1265,
  ...fields,
})

/** A complete supplier form. */
export const supplierMaterials = (shop: Shop): SupplierApplication => ({
  company_name: '临安山野农产品有限公司',
  credit_code: '91330185MA00000000',
  name: '何初禾',
  phone: '13800000002',
  main_category: '坚果、笋干',
  supply_area: '江浙沪',
  supply_capacity: '800 箱',
  business_license: licence(shop),
  food_license: '',
  captcha: '',
})
