import { expect, it } from 'vitest'
import { agentStanding, taskPercent } from './agentLevels'

it.each([
  [undefined, [4, 6, 9], 4],
  [0, [4, 6, 9], 4],
  ['6', [4, 6, 9], 9],
  [9, [4, 6, 9], undefined],
  [4, [], undefined],
])('a holder of level %s among %j works for %s', (agent_level, ids, next) => {
  const level_list = ids.map((id) => ({ id, name: '' }))
  expect(agentStanding({ level_list, level_info: [], user: { agent_level } }).nextLevel?.id).toBe(next)
})

it.each([
  [7, 5, 100],
  [1, 3, 33],
  ['29.00', '100', 29],
  [3, 0, 0],
])('%s of %s fills %i%%', (new_number, number, percent) =>
  expect(taskPercent({ new_number, number })).toBe(percent),
)
