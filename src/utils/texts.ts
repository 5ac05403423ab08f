/** The parts that are there, with a dot between them. */
export const dotted = (...parts: unknown[]): string => parts.filter(Boolean).join(' · ')

export const twoDigits = (figure: number | string): string => String(figure).padStart(2, '0')

/** A count as a badge writes it. */
export const badgeText = (count: number): string => (count > 99 ? '99+' : String(count))
