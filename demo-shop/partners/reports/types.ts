/** One store's payment to the next one up. */
export interface Leg {
  payer: number
  payee: number
  /** The payer's percentage of the retail price, when the order was placed. */
  discount: number
  amount: string
  /** When the payer said that it had transferred the money, and when the payee confirmed that. */
  purchasedAt?: number
  collectedAt?: number
}

export interface LogEntry {
  type: string
  message: string
  time: number
  /** Who did it. */
  uid: number
}

export interface Refund {
  status: 'pending' | 'passed' | 'rejected' | 'revoked'
  reason: string
  time: number
  /** One for each leg, from the buyer's upwards. */
  audits: { uid: number; remark: string; time: number }[]
}

/** The one record of a purchase report. It lies in its shop order, which holds the goods and the shipping. */
export interface Report {
  /** From the buyer up to the company. */
  legs: [Leg, ...Leg[]]
  /** Of the open leg, until its payer resubmits. */
  rejection?: { reason: string; time: number }
  refund?: Refund
  /** Oldest first. `logOf` adds shipping and receipt. */
  log: LogEntry[]
}
