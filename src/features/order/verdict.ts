/** How a purchase ended, as `ResultBand` shows it. */
export interface Verdict {
  /** A tick rather than a cross; neither while it is open. */
  isGood?: boolean
  headline: string
  message?: string
}
