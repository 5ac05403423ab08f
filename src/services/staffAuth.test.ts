/*
 * Checks that a group of codes opens when one of them is held as a whole, whether the stored
 * permissions are an array or text.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, it } from 'vitest'
import { storage } from '@/platform/storage'
import { auth } from './staffAuth'

it.each([
  [['mall-admin-product'], true],
  ['mall-admin-user,mall-admin-order', true],
  [['mall-admin-order-remark'], false],
  ['mall-admin-order-remark', false],
  [[''], false],
  [undefined, false],
])('holding %j opens the group: %s', (held, allowed) => {
  // Must precede the new Pinia, because the app store reads the permissions as its state is
  // created.
  storage.set('mall_unique_auth', held)
  setActivePinia(createPinia())
  expect(auth('mall-admin-order,mall-admin-product,')).toBe(allowed)
})
