import { toNumber, type Numeric } from '@/utils/values'

/** The values of `product_type`, on products, lines and orders alike. */
export const PRODUCT_TYPE = { ordinary: 0, virtual: 1, timesCard: 4, cardItem: 5, reservation: 6 }

export const isKind = (
  product: { product_type?: Numeric } | undefined,
  ...kinds: (keyof typeof PRODUCT_TYPE)[]
) => kinds.some((kind) => PRODUCT_TYPE[kind] === toNumber(product?.product_type))

/** By a product's `type`: a store's own goods, as opposed to the headquarters' or a supplier's. */
export const isStoreGoods = (type: Numeric | undefined) => toNumber(type) === 1
