/** Something that waits for the merchant: the line to log, and the way to do it. */
export type Step = [report: string, take: () => void]
