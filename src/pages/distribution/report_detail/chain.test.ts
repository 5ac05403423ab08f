import { expect, it } from 'vitest'
import { chainOf } from './chain'

it.each([
  [{ chain_names: ['甲店', '乙店'] }, ['甲店', '乙店', '公司'], 1],
  [{ chain_names: { a: '甲店', b: '甲店' }, flow_level: '1' }, ['甲店', '甲店', '公司'], 2],
  [{ chain_names: null, flow_level: 3 }, ['公司'], 0],
])('the chain of %j', (order, steps, reached) => expect(chainOf(order)).toEqual({ steps, reached }))
