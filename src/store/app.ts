import { defineStore } from 'pinia'
import { getUserInfo, type UserInfo } from '@/api/account/user'
import { recordOf, recordOrNull } from '@/api/client/reply'
import type { Flag, Id, Money } from '@/api/client/types'
import {
  getBrokerageSetting,
  getProductDesign,
  type BrokerageSetting,
  type CategoryDesign,
  type ProductDesign,
  type ProductDesignReply,
} from '@/api/content/site'
import type { StoreNum } from '@/api/staff/mode'
import type { PermissionList, StaffInfo } from '@/api/staff/workbench'
import { storage } from '@/platform/storage'
import { $Cache } from '@/utils/cache'
import { toNumber } from '@/utils/values'

export const TOKEN_KEY = 'LOGIN_STATUS_TOKEN'
const PERMISSIONS_KEY = 'mall_unique_auth'

/** How many loads of the user's record were sent, and which of them is stored. */
let userLoads = 0
let storedLoad = 0

const defaultProductDesign = (): ProductDesign => ({
  navList: [0, 1, 2, 3, 4],
  openShare: 1,
  pictureConfig: 0,
  swiperDot: 1,
  showPrice: [0, 1],
  isOpen: [0, 1, 2],
  showSvip: 1,
  showRank: 1,
  showService: [0, 1, 2, 3],
  showReply: 1,
  replyNum: 3,
  showMatch: 1,
  matchNum: 3,
  showRecommend: 1,
  recommendNum: 12,
  menuList: [0, 1, 2],
  showCart: 1,
})

export const useAppStore = defineStore('app', {
  state: () => ({
    token: $Cache.get(TOKEN_KEY) || '',
    uid: $Cache.get<number>('UID') || 0,
    userInfo: $Cache.get<Partial<UserInfo>>('USER_INFO', true) ?? {},
    /** The merchant's quick-navigation menu is open. */
    homeActive: false,
    /** Videos may play on mobile data. */
    autoplay: $Cache.get<boolean>('NON_WIFI_AUTOPLAY') || false,
    diyProduct: defaultProductDesign(),
    diyCategory: { level: 2, index: 0 } as CategoryDesign,
    productVideoStatus: true as Flag,
    /** The entry store's id. */
    nearbyStore: 0 as Id,
    /** The workbench mode: 1 platform administrator, 0 store staff. */
    storeNum: ($Cache.get('STORE_NUM') ? 1 : 0) as StoreNum,
    storeStaffInfo: $Cache.get<Partial<StaffInfo>>('STORE_STAFF_INFO', true) ?? {},
    /** The staff member's codes, as the server sent them; ask them through `auth`. */
    permissions: storage.get<PermissionList>(PERMISSIONS_KEY) ?? [],
    brokerageFuncStatus: 0,
    storeBrokerageStatu: 1,
    storeBrokeragePrice: 0 as Money,
  }),

  getters: {
    isLogin: (state) => Boolean(state.token),
  },

  actions: {
    /** `time` is the number of seconds for which the login stays valid. */
    LOGIN({ token, time }: { token: string; time: number }) {
      this.token = token
      $Cache.set(TOKEN_KEY, token, time)
    },
    SETUID(uid: number) {
      this.uid = uid
      $Cache.set('UID', uid)
    },
    UPDATE_USERINFO(userInfo: Partial<UserInfo>) {
      this.userInfo = userInfo
      $Cache.set('USER_INFO', userInfo)
    },
    LOGOUT() {
      this.token = ''
      this.uid = 0
      this.userInfo = {}
      this.SET_STORE_STAFF_INFO({})
      this.SET_PERMISSIONS(null)
      for (const key of [TOKEN_KEY, 'UID', 'USER_INFO', 'newcomerGift']) $Cache.clear(key)
    },
    OPEN_HOME() {
      this.homeActive = true
    },
    CLOSE_HOME() {
      this.homeActive = false
    },
    SET_AUTOPLAY(autoplay: boolean) {
      this.autoplay = autoplay
      $Cache.set('NON_WIFI_AUTOPLAY', autoplay)
    },
    /** Screens read the designs unchecked, so what the reply lacks keeps its default. */
    SET_PRODUCT_DIY(design: ProductDesignReply) {
      this.diyProduct = { ...this.diyProduct, ...recordOrNull(design.product_detail) }
      this.diyCategory = { ...this.diyCategory, ...recordOrNull(design.product_category) }
      this.productVideoStatus = design.product_video_status ?? this.productVideoStatus
    },
    SET_NEARBY(storeId: Id) {
      this.nearbyStore = storeId
    },
    SET_STORE(mode: StoreNum) {
      $Cache.set('STORE_NUM', mode)
      this.storeNum = mode
    },
    SET_STORE_STAFF_INFO(staff: Partial<StaffInfo>) {
      $Cache.set('STORE_STAFF_INFO', staff)
      this.storeStaffInfo = staff
    },
    SET_PERMISSIONS(list: PermissionList | null | undefined) {
      storage.set(PERMISSIONS_KEY, list ?? undefined)
      this.permissions = list ?? []
    },
    SET_BROKERAGE_STATUS(setting: BrokerageSetting) {
      this.brokerageFuncStatus = toNumber(setting.brokerage_func_status)
      this.storeBrokerageStatu = toNumber(setting.store_brokerage_statu)
      this.storeBrokeragePrice = setting.store_brokerage_price
    },

    /** The user's record; with `force` it is fetched anew, and a failure gives nothing. */
    async USERINFO(force = false): Promise<Partial<UserInfo> | undefined> {
      if (!force) return this.userInfo
      const { token } = this
      const turn = ++userLoads
      const user = await getUserInfo()
        .then(recordOf)
        .catch(() => undefined)
      if (!user || token !== this.token) return undefined
      // An older record can arrive after a newer one.
      if (turn > storedLoad) {
        storedLoad = turn
        this.UPDATE_USERINFO(user)
      }
      return user
    },
    async getDiyProduct() {
      this.SET_PRODUCT_DIY(recordOf(await getProductDesign()))
    },
    async getBrokerage() {
      this.SET_BROKERAGE_STATUS(recordOf(await getBrokerageSetting()))
    },
  },
})
