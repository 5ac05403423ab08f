import { expect, it } from 'vitest'
import { levelProgress } from './level'

it.each([
  ['12.50', 100, '12/100', 12],
  ['3.00', 100, '3/100', 5],
  ['150.00', '100', '150/100', 100],
  ['90.00', '1000', '90/1000', 9],
  [undefined, undefined, '0/0', 5],
])('shows %s of %s as %s with %i%% filled', (exp, next_exp, figures, fill) => {
  expect(levelProgress({ exp, next_exp })).toEqual({ figures, fill })
})
