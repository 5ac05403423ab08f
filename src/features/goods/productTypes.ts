/** The values of `product_type`, on products, lines and orders alike. */
export const PRODUCT_TYPE = { ordinary: 0, timesCard: 4, cardItem: 5, reservation: 6 }
