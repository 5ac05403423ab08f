import { expect, test, vi } from 'vitest'
import { serverUrl, setDomain } from './serverUrl'

vi.mock('./config', () => ({ $config: { HTTP_REQUEST_URL: 'https://shop.test' } }))

test.each([
  ['/a.png', 'https://shop.test/a.png', 'https://shop.test/a.png'],
  ['http://shop.test/a.png', 'https://shop.test/a.png', 'https://shop.test/a.png'],
  ['http://shop.test.cn/a.png', 'http://shop.test.cn/a.png', 'https://shop.test.cn/a.png'],
])('%s is shown from %s and downloaded from %s', (address, shown, downloaded) => {
  expect([serverUrl(address), setDomain(address)]).toEqual([shown, downloaded])
})
