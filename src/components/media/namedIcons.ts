/*
 * Chooses an icon component for a class name. The name is put in lower case and held against an
 * ordered table of patterns, and the first that occurs anywhere in it decides. Order therefore
 * carries meaning: 'daifukuan2' gets the filled wallet and 'daifukuan1' the outlined one, while a
 * plain 'daifukuan' falls through to the bank card. A general word placed above a special one
 * would hide it. Each icon is a static import, so a new row needs its import as well.
 */
import type { Component } from 'vue'
import IconArchive from '~icons/ri/archive-line'
import IconArrowRightS from '~icons/ri/arrow-right-s-line'
import IconBankCard from '~icons/ri/bank-card-line'
import IconBill from '~icons/ri/bill-line'
import IconBox3Fill from '~icons/ri/box-3-fill'
import IconBox3 from '~icons/ri/box-3-line'
import IconCalendarCheck from '~icons/ri/calendar-check-line'
import IconChatSmile3Fill from '~icons/ri/chat-smile-3-fill'
import IconChatSmile3 from '~icons/ri/chat-smile-3-line'
import IconCoins from '~icons/ri/coins-line'
import IconCoupon3 from '~icons/ri/coupon-3-line'
import IconCustomerService2 from '~icons/ri/customer-service-2-line'
import IconEBike2 from '~icons/ri/e-bike-2-line'
import IconExchangeCny from '~icons/ri/exchange-cny-line'
import IconFeedback from '~icons/ri/feedback-line'
import IconFileList3 from '~icons/ri/file-list-3-line'
import IconFire from '~icons/ri/fire-line'
import IconGift from '~icons/ri/gift-line'
import IconHeart3 from '~icons/ri/heart-3-line'
import IconHome5 from '~icons/ri/home-5-line'
import IconLive from '~icons/ri/live-line'
import IconMapPin from '~icons/ri/map-pin-line'
import IconMessage3 from '~icons/ri/message-3-line'
import IconMoneyCnyCircle from '~icons/ri/money-cny-circle-line'
import IconNewspaper from '~icons/ri/newspaper-line'
import IconNotification3 from '~icons/ri/notification-3-line'
import IconPhone from '~icons/ri/phone-line'
import IconQrCode from '~icons/ri/qr-code-line'
import IconQrScan2 from '~icons/ri/qr-scan-2-line'
import IconRedPacket from '~icons/ri/red-packet-line'
import IconExchangeCnyFill from '~icons/ri/exchange-cny-fill'
import IconSearch from '~icons/ri/search-line'
import IconSettings3 from '~icons/ri/settings-3-line'
import IconShareForward from '~icons/ri/share-forward-line'
import IconShoppingCart2 from '~icons/ri/shopping-cart-2-line'
import IconStar from '~icons/ri/star-line'
import IconStore2 from '~icons/ri/store-2-line'
import IconTime from '~icons/ri/time-line'
import IconTrophy from '~icons/ri/trophy-line'
import IconTruckFill from '~icons/ri/truck-fill'
import IconTruck from '~icons/ri/truck-line'
import IconUser3 from '~icons/ri/user-3-line'
import IconUserAdd from '~icons/ri/user-add-line'
import IconVipCrown2 from '~icons/ri/vip-crown-2-line'
import IconWallet3Fill from '~icons/ri/wallet-3-fill'
import IconWallet3 from '~icons/ri/wallet-3-line'

/** Class names are English or pinyin with varying prefixes and numbers, so a telling word decides. First wins. */
const ICONS: [word: RegExp, icon: Component][] = [
  [/daifukuan2/, IconWallet3Fill],
  [/daifahuo2/, IconBox3Fill],
  [/daishouhuo2/, IconTruckFill],
  [/daipingji2/, IconChatSmile3Fill],
  [/daituikuan2/, IconExchangeCnyFill],
  [/daifukuan1/, IconWallet3],
  [/daifahuo1/, IconBox3],
  [/daishouhuo1/, IconTruck],
  [/daipingjia1/, IconChatSmile3],
  [/daifukuan/, IconBankCard],
  [/daifahuo/, IconArchive],
  [/daishouhuo/, IconEBike2],
  [/daipingj/, IconMessage3],
  [/daituikuan/, IconExchangeCny],
  [/customerservice|kefu/, IconCustomerService2],
  [/feedback|fankui/, IconFeedback],
  [/discount|hongbao/, IconRedPacket],
  [/coupon|youhuiquan/, IconCoupon3],
  [/score|integral|jifen/, IconCoins],
  [/gift|lipin/, IconGift],
  [/cart|gouwuche/, IconShoppingCart2],
  [/search|sousuo/, IconSearch],
  [/mall|home|shouye/, IconHome5],
  [/shop|store|mendian/, IconStore2],
  [/star|collect|shoucang/, IconStar],
  [/love|heart|like/, IconHeart3],
  [/crown|vip|huiyuan/, IconVipCrown2],
  [/friend|invite|yaoqing/, IconUserAdd],
  [/user|yonghu/, IconUser3],
  [/calendar|qiandao/, IconCalendarCheck],
  [/clock|time|history|zuji/, IconTime],
  [/location|address|dizhi/, IconMapPin],
  [/invoice|fapiao/, IconBill],
  [/news|article/, IconNewspaper],
  [/rank|paihang/, IconTrophy],
  [/list|order|dingdan/, IconFileList3],
  [/message|notice|xiaoxi/, IconNotification3],
  [/money|wallet|qianbao/, IconMoneyCnyCircle],
  [/phone|dianhua/, IconPhone],
  [/share|fenxiang/, IconShareForward],
  [/scan|saoma/, IconQrScan2],
  [/qrcode|erweima/, IconQrCode],
  [/video|live|zhibo/, IconLive],
  [/fire|hot/, IconFire],
  [/setting|setup|shezhi/, IconSettings3],
  [/right|jinru/, IconArrowRightS],
]

/**
 * Words may overlap within one name, and then the higher row wins: 'shopping-cart' contains both
 * 'shop' and 'cart' and gets the cart, 'vip-user' gets the crown. Undefined means that no word was
 * found, so a caller has to cope with having no icon.
 */
export function iconNamed(name: string | null | undefined): Component | undefined {
  // The patterns are written in lower case and carry no `i` flag, so 'Home' would match nothing
  // without this step. Null and undefined become an empty text, which no pattern matches, as each
  // needs at least one word. Hyphens and prefixes stay, so a word counts only where its letters
  // stand together.
  const text = String(name ?? '').toLowerCase()
  // The patterns are shared by all calls. They must not get a `g` flag, since `test` would then
  // remember where it stopped and could miss a match in the next name.
  return ICONS.find(([word]) => word.test(text))?.[1]
}
