import { recordOrNull, recordsOf } from '@/api/client/reply'
import type { AgentLevelInfo, AgentLevelTask, AgentUser } from '@/api/partners/distribution'
import { $h } from '@/utils/money'
import { sameId, toNumber } from '@/utils/values'

/** Where a distributor stands on the ladder of agent levels. */
export function agentStanding(info: AgentLevelInfo) {
  const levelList = recordsOf(info.level_list)
  const userInfo: AgentUser = recordOrNull(info.user) ?? {}
  const position = levelList.findIndex(({ id }) => sameId(id, userInfo.agent_level))
  return {
    levelList,
    userInfo,
    levelInfo: recordOrNull(info.level_info),
    isOnLadder: position >= 0,
    /** The level to work for; none at the top. */
    nextLevel: levelList[position + 1],
  }
}

export type AgentStanding = ReturnType<typeof agentStanding>

type Progress = Pick<AgentLevelTask, 'new_number' | 'number'>

export const taskPercent = ({ new_number, number }: Progress): number =>
  Math.min(100, Math.floor($h.Div($h.Mul(new_number, 100), number)))

export const taskFigures = ({ new_number, number }: Progress): string => `${new_number ?? 0} /${number ?? 0}`

/** Any other task is done by shopping. */
export const isInvitationTask = ({ type }: AgentLevelTask): boolean => toNumber(type) === 1
