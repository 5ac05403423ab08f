import { addressRoutes } from './account/addresses/routes'
import { centreRoutes } from './account/centre/routes'
import { chatRoutes } from './account/chat/routes'
import { regionRoutes } from './account/regions/routes'
import { signOnRoutes } from './account/sign-on/routes'
import { levelRoutes } from './account/users/levels'
import { userRoutes } from './account/users/routes'
import { aiRoutes } from './ai/routes'
import { goodsRoutes } from './catalogue/goods/routes'
import { reviewRoutes } from './catalogue/reviews/routes'
import { storeRoutes } from './catalogue/stores/routes'
import { articleRoutes } from './content/articles/routes'
import { cardRoutes } from './content/designs/cardRoutes'
import { designRoutes } from './content/designs/routes'
import { liveRoutes } from './content/live/routes'
import { recipeRoutes } from './content/recipes/routes'
import { siteRoutes } from './content/site/routes'
import type { Route } from './core/routes'
import { activityRoutes } from './marketing/activities/routes'
import { myCouponRoutes } from './marketing/coupons/myRoutes'
import { couponRoutes } from './marketing/coupons/routes'
import { lotteryRoutes } from './marketing/lottery/routes'
import { newcomerRoutes } from './marketing/newcomer/routes'
import { pointsMallRoutes } from './marketing/points-mall/routes'
import { salonRoutes } from './marketing/salon/routes'
import { cardPackRoutes } from './money/card-pack/routes'
import { dailySignRoutes } from './money/daily-sign/routes'
import { activationRoutes } from './money/membership/activation'
import { membershipRoutes } from './money/membership/routes'
import { redPacketRoutes } from './money/red-packets/routes'
import { walletRoutes } from './money/wallet/routes'
import { withdrawalRoutes } from './money/withdrawals/routes'
import { applicationRoutes } from './partners/applications/routes'
import { distributionRoutes } from './partners/distribution/routes'
import { invitationRoutes } from './partners/invitations/routes'
import { reportRoutes } from './partners/reports/routes'
import { customerRoutes } from './staff/customers/routes'
import { poolRoutes } from './staff/goods/pool'
import { publishingRoutes } from './staff/goods/publishing'
import { staffGoodsRoutes } from './staff/goods/routes'
import { inventoryRoutes } from './staff/inventory/routes'
import { courierRoutes } from './staff/orders/courierRoutes'
import { roundRoutes } from './staff/orders/roundRoutes'
import { staffOrderRoutes } from './staff/orders/routes'
import { shippingRoutes } from './staff/orders/shippingRoutes'
import { staffRefundRoutes } from './staff/refunds/routes'
import { workbenchRoutes } from './staff/routes'
import { statisticsRoutes } from './staff/statistics/routes'
import { lookupRoutes } from './staff/write-off/lookup'
import { packetDeskRoutes } from './staff/write-off/redPackets'
import { writeOffRoutes } from './staff/write-off/routes'
import { afterSalesRoutes } from './trade/after-sales/routes'
import { bundleRoutes } from './trade/bundles/routes'
import { cartRoutes } from './trade/cart/routes'
import { checkoutRoutes } from './trade/checkout/routes'
import { invoiceRoutes } from './trade/invoices/routes'
import { orderRoutes } from './trade/orders/routes'
import { offlinePayRoutes } from './trade/payment/offline'
import { rechargeRoutes } from './trade/payment/recharge'
import { paymentRoutes } from './trade/payment/routes'
import { topUpRoutes } from './trade/payment/topUps'
import { bookingRoutes } from './trade/reservations/booking'
import { reservationRoutes } from './trade/reservations/routes'
import { reservationServiceRoutes } from './trade/reservations/service'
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
