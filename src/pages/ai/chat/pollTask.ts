import { getAiTask, type AiVideoTask } from '@/api/ai'
import { isLoginRejection } from '@/api/client/envelope'
import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { hasEnded } from '@/features/ai/tasks'

const PAUSE_MS = 5000
const RETRIES = 60

interface Follower {
  /** False once the user who submitted the task has signed out, or made way for another. */
  isSameUser(): boolean
  /** False once another result has taken the task's place. */
  isOnShow(): boolean
  onTask(task: AiVideoTask): void
}

/** Follows a task for about five minutes, also after its page has been left. Never rejects. */
export async function pollTask(id: Id, { isSameUser, isOnShow, onTask }: Follower): Promise<void> {
  for (let tries = 0; tries <= RETRIES; tries++) {
    if (tries) await new Promise((resolve) => setTimeout(resolve, PAUSE_MS))
    if (!isSameUser()) return
    try {
      const task = recordOrNull((await getAiTask(id)).data)
      if (!isSameUser() || !isOnShow()) return
      if (!task) continue
      onTask({ ...task, id })
      if (hasEnded(task)) return
    } catch (rejection) {
      if (isLoginRejection(rejection)) return
    }
  }
}
