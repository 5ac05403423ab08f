import type { AiVideoTask } from '@/api/ai'
import { toNumber } from '@/utils/values'

/** The last two both end without a video. */
export const TASK_STATUS = { queued: 0, generating: 1, done: 2, failed: 3, closed: 4 } as const

export const statusOf = (task: AiVideoTask) => toNumber(task.status, -1)

const isIn =
  (...states: number[]) =>
  (task: AiVideoTask) =>
    states.includes(statusOf(task))

export const isRunning = isIn(TASK_STATUS.queued, TASK_STATUS.generating)
export const isDone = isIn(TASK_STATUS.done)
/** A task of an unknown status is neither running nor ended. */
export const hasEnded = isIn(TASK_STATUS.done, TASK_STATUS.failed, TASK_STATUS.closed)
