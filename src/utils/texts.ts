/** The parts that are there, with a dot between them. */
export const dotted = (...parts: unknown[]): string => parts.filter(Boolean).join(' · ')

/** For a text with the server's values in it: phrase`余额 ¥${user.now_money}`. A missing one leaves no trace, as in a template. */
export const phrase = (texts: TemplateStringsArray, ...values: unknown[]): string =>
  String.raw({ raw: texts }, ...values.map((value) => value ?? ''))

export const twoDigits = (figure: number | string): string => String(figure).padStart(2, '0')

/** A count as a badge writes it. */
export const badgeText = (count: number): string => (count > 99 ? '99+' : String(count))
