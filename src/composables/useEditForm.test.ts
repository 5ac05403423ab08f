import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useEditForm } from './useEditForm'

test('a later load renews the entries unless something was typed', async () => {
  let stored = { street: '湖滨路' }
  const form = useEditForm(async () => ({ ...stored }))
  await flushPromises()
  stored = { street: '环城路' }
  await form.reload()
  expect(form.data).toEqual({ street: '环城路' })
  form.data!.street = '环城路9号'
  await form.reload()
  expect([form.data, form.ready]).toEqual([{ street: '环城路9号' }, true])

  // Once saved, they are untouched again.
  for (const street of ['环城路9号', '新街']) {
    stored = { street }
    await form.reload()
  }
  expect(form.data).toEqual({ street: '新街' })
})

test('the late reply to an earlier load is not taken for what was typed', async () => {
  const answers: ((record: { street: string }) => void)[] = []
  const form = useEditForm(() => new Promise<{ street: string }>((resolve) => answers.push(resolve)))
  void form.reload()
  answers[1]!({ street: '湖滨路' })
  await flushPromises()
  answers[0]!({ street: '旧路' })
  await flushPromises()
  void form.reload()
  answers[2]!({ street: '环城路' })
  await flushPromises()
  expect(form.data).toEqual({ street: '环城路' })
})
