type Point = readonly [x: number, y: number]

// prettier-ignore
const FANS: Record<number, Point[]> = {
  3: [[-35, -93], [-100, 0], [-35, 93]],
  4: [[0, -100], [-90, -50], [-90, 50], [0, 100]],
  5: [[0, -110], [-76, -76], [-106, 0], [-76, 76], [0, 110]],
}

/** Where an entry of an open fan lies, in rpx from the main button. Other counts share the left half circle. */
export function fanPosition(index: number, count: number): Point {
  const angle = (Math.PI * (index + 0.5)) / count
  const radius = Math.max(100, count * 23)
  return FANS[count]?.[index] ?? [-radius * Math.sin(angle), -radius * Math.cos(angle)]
}

/** The menu's vertical centre in px for a position in percent. At either end it stays whole on the screen. */
export function restingTop(shifting: number, fabHeight: number, windowHeight: number): number {
  if (shifting === 0) return fabHeight / 2
  if (shifting === 100) return windowHeight - fabHeight / 2
  return (shifting / 100) * windowHeight
}
