/*
 * Feeds HTML to the rich text component and examines the DOM that comes out: what is removed, what
 * is completed and where a click goes. `JumpPath` is mocked, so a followed link shows up as a
 * recorded call.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { JumpPath } from '@/services/links'
import RichText from './RichText.vue'

vi.mock('@/services/links', () => ({ JumpPath: vi.fn() }))

/**
 * The content may arrive some time after mounting, so this waits up to ten seconds for it. Input
 * that is stripped to nothing would therefore time out.
 */
async function draw(html: string, tagStyle?: Record<string, string>) {
  const text = mount(RichText, { props: { html, tagStyle } })
  await vi.waitFor(() => expect(text.element.innerHTML).not.toBe(''), 10_000)
  return text
}

test('drops whatever could run, ask for input or cover the page', async () => {
  const text = await draw(`<p class="card" style="position:fixed">正文</p><img src="x" onerror="steal()">
    <script>steal()</script><style>body{display:none}</style><iframe src="//a.test"></iframe>
    <a href="javascript:steal()">a</a><form action="//a.test"><input></form><svg onload="steal()"></svg>`)
  expect(text.element.innerHTML).not.toMatch(/steal|<style|iframe|form|input|fixed|class/)
  expect(text.text()).toContain('正文')
})

test('keeps pictures, videos and inline styles, and completes their addresses', async () => {
  const text = await draw('<img src="/a.png" style="color:red;width:9px"><video src="/v.mp4"></video>', {
    img: 'width:100%',
  })
  const image = text.get('img').element
  // `tagStyle` wins over the inline width, 9px giving way to 100%, while the inline colour stays.
  expect([image.src, image.style.color, image.style.width]).toEqual([
    'https://shop.test/a.png',
    'red',
    '100%',
  ])
  expect(image.getAttribute('alt')).toBe('')
  expect(text.get('video').element.controls).toBe(true)
})

test('follows a link inside the app instead of leaving it', async () => {
  const text = await draw('<a href="https://a.test/x"><b>去看看</b></a>')
  // The click starts on the bold text inside the link, so it has to bubble. Without `cancelable`,
  // `defaultPrevented` would stay false.
  const click = new MouseEvent('click', { bubbles: true, cancelable: true })
  text.get('b').element.dispatchEvent(click)
  expect(click.defaultPrevented).toBe(true)
  expect(JumpPath).toHaveBeenCalledWith('https://a.test/x')
})
