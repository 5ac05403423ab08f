import { expect, it } from 'vitest'
import { colorToRgba, levelProgress } from './level'

it.each([
  ['12.50', 100, '12/100', 12],
  ['3.00', 100, '3/100', 5],
  ['150.00', '100', '150/100', 100],
  ['90.00', '1000', '90/1000', 9],
  [undefined, undefined, '0/0', 5],
])('shows %s of %s as %s with %i%% filled', (exp, next_exp, figures, fill) => {
  expect(levelProgress({ exp, next_exp })).toEqual({ figures, fill })
})

it.each([
  ['#F0a', 'rgba(255,0,170, 0.2)'],
  ['#10543C', 'rgba(16,84,60, 0.2)'],
  ['Red', 'red'],
])('thins %s to %s', (color, thinned) => expect(colorToRgba(color)).toBe(thinned))
