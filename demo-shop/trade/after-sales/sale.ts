export const STAGE = { underReview: 0, refused: 3, awaitingGoods: 4, goodsSent: 5, refunded: 6 } as const

export interface Parcel {
  company: string
  number: string
  note: string
  pictures: string[]
  time: number
}

/** How many pieces of each line, by the line's id. */
export type Pieces = Record<number, number>

/** One after-sales request. It lies in its order, and the steps in `record.ts` change nothing but that order. */
export interface AfterSale {
  id: number
  order_id: string
  apply_type: number
  stage: (typeof STAGE)[keyof typeof STAGE]
  pieces: Pieces
  /** The number of the package that brought the pieces, unless the request is for the whole order. */
  sentIn?: string
  amount: string
  reason: string
  note: string
  pictures: string[]
  refusal: string
  parcel?: Parcel
  /** The part of a refunded amount that went to the balance. */
  toBalance: string
  time: number
  withdrawn: boolean
  /** Deleted by the shopper; staff still see it. */
  removed: boolean
}
