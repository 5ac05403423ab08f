import { activityRoutes } from './activities/routes'
import { levelRoutes } from './users/levels'
import { afterSalesRoutes } from './after-sales/routes'
import { aiRoutes } from './ai/routes'
import { recipeRoutes } from './recipes/routes'
import { cartRoutes } from './cart/routes'
import { centreRoutes } from './centre/routes'
import { checkoutRoutes } from './checkout/routes'
import { orderRoutes } from './orders/routes'
import { paymentRoutes } from './payment/routes'
import { topUpRoutes } from './payment/topUps'
import { bundleRoutes } from './bundles/routes'
import { lotteryRoutes } from './lottery/routes'
import type { Route } from './core/routes'
import { chatRoutes } from './chat/routes'
import { applicationRoutes } from './applications/routes'
import { articleRoutes } from './articles/routes'
import { distributionRoutes } from './distribution/routes'
import { invitationRoutes } from './invitations/routes'
import { liveRoutes } from './live/routes'
import { couponRoutes } from './coupons/routes'
import { myCouponRoutes } from './coupons/myRoutes'
import { dailySignRoutes } from './daily-sign/routes'
import { redPacketRoutes } from './red-packets/routes'
import { pointsMallRoutes } from './points-mall/routes'
import { newcomerRoutes } from './newcomer/routes'
import { walletRoutes } from './wallet/routes'
import { withdrawalRoutes } from './withdrawals/routes'
import { rechargeRoutes } from './payment/recharge'
import { offlinePayRoutes } from './payment/offline'
import { cardPackRoutes } from './card-pack/routes'
import { cardRoutes } from './designs/cardRoutes'
import { designRoutes } from './designs/routes'
import { goodsRoutes } from './goods/routes'
import { reportRoutes } from './reports/routes'
import { reservationRoutes } from './reservations/routes'
import { bookingRoutes } from './reservations/booking'
import { reservationServiceRoutes } from './reservations/service'
import { inventoryRoutes } from './inventory/routes'
import { poolRoutes } from './staff-goods/pool'
import { reviewRoutes } from './reviews/routes'
import { publishingRoutes } from './staff-goods/publishing'
import { staffGoodsRoutes } from './staff-goods/routes'
import { salonRoutes } from './salon/routes'
import { workbenchRoutes } from './staff/routes'
import { courierRoutes } from './staff-orders/courierRoutes'
import { staffOrderRoutes } from './staff-orders/routes'
import { shippingRoutes } from './staff-orders/shippingRoutes'
import { staffRefundRoutes } from './staff-refunds/routes'
import { statisticsRoutes } from './statistics/routes'
import { customerRoutes } from './customers/routes'
import { lookupRoutes } from './write-off/lookup'
import { roundRoutes } from './staff-orders/roundRoutes'
import { writeOffRoutes } from './write-off/routes'
import { packetDeskRoutes } from './write-off/redPackets'
import { storeRoutes } from './stores/routes'
import { siteRoutes } from './site/routes'
import { userRoutes } from './users/routes'
import { addressRoutes } from './addresses/routes'
import { invoiceRoutes } from './invoices/routes'
import { regionRoutes } from './regions/routes'
import { activationRoutes } from './membership/activation'
import { membershipRoutes } from './membership/routes'
import { signOnRoutes } from './sign-on/routes'
import { uploadRoutes } from './uploads/routes'

/** Every area's routes. */
export const routes: Route[] = [
  ...cartRoutes,
  ...checkoutRoutes,
  ...paymentRoutes,
  ...topUpRoutes,
  ...lotteryRoutes,
  ...salonRoutes,
  ...bundleRoutes,
  ...aiRoutes,
  ...recipeRoutes,
  ...orderRoutes,
  ...afterSalesRoutes,
  ...reportRoutes,
  ...signOnRoutes,
  ...regionRoutes,
  ...addressRoutes,
  ...invoiceRoutes,
  ...userRoutes,
  ...centreRoutes,
  ...siteRoutes,
  ...designRoutes,
  ...cardRoutes,
  ...goodsRoutes,
  ...storeRoutes,
  ...staffGoodsRoutes,
  ...publishingRoutes,
  ...workbenchRoutes,
  ...staffOrderRoutes,
  ...shippingRoutes,
  ...courierRoutes,
  ...staffRefundRoutes,
  ...statisticsRoutes,
  ...customerRoutes,
  ...lookupRoutes,
  ...writeOffRoutes,
  ...roundRoutes,
  ...packetDeskRoutes,
  ...couponRoutes,
  ...myCouponRoutes,
  ...dailySignRoutes,
  ...redPacketRoutes,
  ...pointsMallRoutes,
  ...newcomerRoutes,
  ...walletRoutes,
  ...withdrawalRoutes,
  ...rechargeRoutes,
  ...offlinePayRoutes,
  ...cardPackRoutes,
  ...membershipRoutes,
  ...activationRoutes,
  ...activityRoutes,
  ...levelRoutes,
  ...reviewRoutes,
  ...reservationRoutes,
  ...bookingRoutes,
  ...reservationServiceRoutes,
  ...inventoryRoutes,
  ...poolRoutes,
  ...uploadRoutes,
  ...applicationRoutes,
  ...articleRoutes,
  ...invitationRoutes,
  ...distributionRoutes,
  ...liveRoutes,
  ...chatRoutes,
]
