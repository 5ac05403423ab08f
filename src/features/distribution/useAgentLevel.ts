import { recordOf, recordsOf } from '@/api/client/reply'
import { getAgentLevelList, getAgentLevelTaskList } from '@/api/partners/distribution'
import { useResource } from '@/composables/useResource'
import { agentStanding } from './agentLevels'

/** The user's agent level and, after each load of it, the tasks of the next one. Failures are silent. */
export function useAgentLevel({ immediate = true } = {}) {
  const standing = useResource(() => getAgentLevelList().then(recordOf).then(agentStanding), {
    immediate,
    silent: true,
    onLoaded: (): void => void tasks.reload(),
  })

  async function loadTasks() {
    const { data } = await getAgentLevelTaskList(standing.data?.nextLevel?.id ?? 0)
    return recordsOf(data?.list)
  }
  const tasks = useResource(loadTasks, { immediate: false, silent: true })

  return { standing, tasks }
}
