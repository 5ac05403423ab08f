/** An id that none of the rows has. */
export const nextId = (rows: { id: number }[]): number => Math.max(0, ...rows.map(({ id }) => id)) + 1

/** The sum of a count over the rows. Amounts of money go through `sum`. */
export const countOver = <Row>(rows: Row[], count: (row: Row) => number): number =>
  rows.reduce((total, row) => total + count(row), 0)

export function removeFrom<Entry>(list: Entry[], isMeant: (entry: Entry) => boolean): void {
  list.splice(0, list.length, ...list.filter((entry) => !isMeant(entry)))
}

/** Puts an entry first, in place of an earlier one like it. */
export function putFirst<Entry>(
  list: Entry[],
  entry: Entry,
  isLike = (other: Entry) => other === entry,
): void {
  removeFrom(list, isLike)
  list.unshift(entry)
}
