export interface Figure {
  what: string
  value: number
  unit?: string
  /** The most that it may be. A figure without a target only explains the others. */
  target?: number
}

function median(values: number[]): number {
  const sorted = values.toSorted((a, b) => a - b)
  return sorted[Math.floor(sorted.length / 2)] ?? NaN
}

/** Takes a set of readings so many times (or BENCH_RUNS times) in turn, and gives the median of each. */
export async function medians<Name extends string>(
  runs: number,
  read: () => Promise<Record<Name, number>>,
): Promise<Record<Name, number>> {
  const readings: Record<Name, number>[] = []
  while (readings.length < (Number(process.env.BENCH_RUNS) || runs)) readings.push(await read())
  const names = Object.keys(readings[0] ?? {}) as Name[]
  const entries = names.map((name) => [name, median(readings.map((reading) => reading[name]))])
  return Object.fromEntries(entries)
}

export function printFigure({ what, value, unit = '', target }: Figure): void {
  const amount = (number: number) => `${Number(number.toPrecision(3))} ${unit}`.padEnd(11)
  const verdict = target === undefined ? '' : `≤ ${amount(target)} ${value <= target ? 'met' : 'MISSED'}`
  console.log(`${what.padEnd(66)} ${amount(value)} ${verdict}`.trimEnd())
}
