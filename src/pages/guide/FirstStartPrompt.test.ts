import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { openOutside } from '@/platform/outside'
import { isPrivacyAgreed } from '@/services/consent'
import FirstStartPrompt from './FirstStartPrompt.vue'

vi.mock('@/platform/shell', () => ({ shell: 'android', isNative: true }))
vi.mock('@/platform/outside')

test('the prompt links to the published documents, asks twice and is answered once', async () => {
  vi.stubEnv('VITE_PRIVACY_POLICY_URL', 'https://shop.test/privacy.html')
  const prompt = mount(FirstStartPrompt)
  const tap = (name: string) =>
    prompt
      .findAll('button')
      .find((button) => button.text() === name)!
      .trigger('click')

  await tap('《隐私政策》')
  expect(openOutside).toHaveBeenCalledWith('https://shop.test/privacy.html')
  await tap('暂不同意')
  expect(prompt.text()).toContain('确认提示')
  expect(isPrivacyAgreed()).toBe(false)

  await tap('同意并继续')
  expect(prompt.emitted('agree')).toHaveLength(1)
  expect(mount(FirstStartPrompt).text()).toBe('')
})
