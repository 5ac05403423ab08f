import { expect, it } from 'vitest'
import { brightKeyword } from './brightKeyword'

it.each([
  ['Milk 纯牛奶 MILK', 'milk', '‹Milk› 纯牛奶 ‹MILK›'],
  ['aaa', 'aa', '‹aa›a'],
  ['A+ 级 (大) AA', 'a+', '‹A+› 级 (大) AA'],
  ['橙 (大) [1]\\', '(大) [1]\\', '橙 ‹(大) [1]\\›'],
  ['盐 & <b>camp', 'amp', '盐 & <b>c‹amp›'],
  ['苹果', '', '苹果'],
])('marks in %j the keyword %j', (name, keyword, expected) => {
  const segments = brightKeyword(name, keyword)
  expect(segments.map(({ text, marked }) => (marked ? `‹${text}›` : text)).join('')).toBe(expected)
})
