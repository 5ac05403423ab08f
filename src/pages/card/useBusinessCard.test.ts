/*
 * Mounts the composable in an empty component and signs users on and off against a scripted API,
 * checking whose card is held after each step.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { useAppStore } from '@/store'
import { useBusinessCard } from './useBusinessCard'

/**
 * Hoisted because vi.mock moves above the imports, and its factory needs this object by then.
 */
const api = vi.hoisted(() => ({ getBusinessCardInfo: vi.fn(), getMyInviteCode: vi.fn() }))
vi.mock('@/api/partners/distribution', () => api)

it('never keeps a card for the next user, not even one that arrives late', async () => {
  setActivePinia(createPinia())
  const app = useAppStore()
  const cardOf = (user_name: string) => ({ data: { info: { user_name } } })
  async function signOn(token: string, reply: unknown) {
    // The replies must be in place before LOGIN, since the new token starts the load.
    api.getBusinessCardInfo.mockReturnValue(reply)
    api.getMyInviteCode.mockResolvedValue({ data: { code: token } })
    app.LOGIN({ token, time: 60 })
    await flushPromises()
  }
  let card: ReturnType<typeof useBusinessCard> | undefined
  mount({ setup: () => ((card = useBusinessCard()), () => null) })

  await signOn('first', cardOf('小满'))
  expect(card).toMatchObject({ info: { user_name: '小满' }, invite: { code: 'first' } })
  app.LOGOUT()
  await flushPromises()
  expect(card).toEqual({ loaded: false, info: {}, extra: [], invite: {} })

  let answerLate = (_reply: unknown) => {}
  // This user's card stays pending until answerLate is called, after the third user has signed on.
  await signOn('second', new Promise((resolve) => (answerLate = resolve)))
  await signOn('third', cardOf('青岚'))
  // Answers the second user's request, and must leave no trace on the third user's card.
  answerLate(cardOf('初禾'))
  await flushPromises()
  expect(card).toMatchObject({ info: { user_name: '青岚' }, invite: { code: 'third' } })
})
