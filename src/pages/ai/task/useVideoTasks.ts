/*
 * Keeps a paged list of video tasks up to date. A timer asks again for the running ones every
 * eight seconds, and refresh asks for a single task. Both go through fetchAgain, which swaps the
 * answer into the rows.
 */
import { getAiTask, getAiTasks, type AiVideoTask } from '@/api/ai'
import { recordOrNull } from '@/api/client/reply'
import { isRunning } from '@/features/ai/tasks'
import { usePagedList } from '@/composables/usePagedList'
import { useTimers } from '@/composables/useTimers'
import { onPageHide, onPageReturn, onPageShow } from '@/platform/navigation'
import { toastFailure } from '@/services/tips'
import { sameId } from '@/utils/values'

const REFRESH_MS = 8000

/** The user's video tasks. Those still running are asked for again while the page is shown. */
export function useVideoTasks() {
  const tasks = usePagedList(getAiTasks, {
    limit: 10,
    rows: (data) => data.list,
    onError: (rejection) => toastFailure(rejection, '加载失败'),
  })

  async function fetchAgain({ id }: AiVideoTask) {
    const fresh = recordOrNull((await getAiTask(id)).data)
    // Reads the rows after the answer has come, so changes made meanwhile survive and a row that
    // has gone is not added again.
    if (fresh) tasks.rows = tasks.rows.map((task) => (sameId(task.id, id) ? { ...fresh, id } : task))
  }

  const refresh = (task: AiVideoTask) =>
    fetchAgain(task).catch((rejection) => toastFailure(rejection, '刷新失败'))
  // allSettled lets the other requests finish when one fails, and keeps the timer's call from
  // rejecting.
  const silentRefresh = () => Promise.allSettled(tasks.rows.filter(isRunning).map(fetchAgain))

  const timers = useTimers()
  let stopTimer = () => {}
  function startTimer() {
    // Stops an earlier timer first, so two shows in a row don't leave two running.
    stopTimer()
    stopTimer = timers.every(REFRESH_MS, silentRefresh)
  }
  onPageShow(startTimer)
  // "再生成一条" leads to a new task.
  onPageReturn(tasks.refreshFirstPage)
  onPageHide(() => stopTimer())

  return { tasks, refresh }
}
