export interface RollerOptions {
  /** The first cell to light. */
  startIndex?: number
  /** The laps to run. */
  totalCount?: number
  /** The cell to stop on. */
  winingIndex?: number
  /** The time between steps, in ms. */
  speed?: number
}

/** The prize cells, which run clockwise from the top left. The draw button comes after them. */
export const RING_SIZE = 8

const SLOWING_MS = 30
const LAST_STEP_MS = 400

export const isOnRing = (index: number) => Number.isInteger(index) && index >= 0 && index < RING_SIZE

/** Moves the highlight round the ring from the moment it is made, slows down and stops on the won cell. */
export class GridLotteryRoller {
  private position: number
  private count = 0
  private speed: number
  private readonly totalCount: number
  private readonly winingIndex: number
  private timer?: ReturnType<typeof setTimeout>

  constructor(
    { startIndex = 1, totalCount, winingIndex = 0, speed }: RollerOptions,
    private readonly onStep: (position: number, isLast: boolean) => void,
  ) {
    this.position = startIndex - 1
    this.totalCount = totalCount || 6
    this.winingIndex = winingIndex
    this.speed = speed || 100
    if (isOnRing(winingIndex)) this.rollFn()
  }

  stop(): void {
    clearTimeout(this.timer)
  }

  private rollFn() {
    if (++this.position >= RING_SIZE) {
      this.position = 0
      this.count++
    }
    if (this.count >= this.totalCount && this.position === this.winingIndex) {
      this.timer = setTimeout(() => this.onStep(this.position, true), LAST_STEP_MS)
      return
    }
    if (this.count >= this.totalCount - 1) this.speed += SLOWING_MS
    this.timer = setTimeout(() => {
      this.onStep(this.position, false)
      this.rollFn()
    }, this.speed)
  }
}

/** The board's answer to a draw. Called without options, or for no cell, it only frees the board. */
export type StartRoll = (options?: RollerOptions) => void
