/** What the coupon drawer does: grant to one customer, grant to a batch, or show what a customer holds. */
export const COUPON_MODE = { grant: 0, batch: 1, view: 2 } as const

export type CouponMode = (typeof COUPON_MODE)[keyof typeof COUPON_MODE]
