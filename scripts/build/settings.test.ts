import { expect, test } from 'vitest'
import { checkSettings } from './settings'

test.each([
  'https://shop.example.com',
  'https://shop.example.com/',
  'http://127.0.0.1:81',
  'http://localhost',
])('accepts %s', (origin) => expect(() => checkSettings({ VITE_SERVER_ORIGIN: origin })).not.toThrow())

test.each([
  [undefined, 'is not set'],
  ['shop.example.com', 'is not an address'],
  ['http://shop.example.com', 'loopback only'],
  ['http://127.0.0.1.example.com', 'loopback only'],
  ['https://shop.example.com/api', 'nothing more'],
  ['https://me:secret@shop.example.com', 'nothing more'],
])('refuses %s', (origin, reason) => {
  expect(() => checkSettings({ VITE_SERVER_ORIGIN: origin })).toThrow(reason)
})
