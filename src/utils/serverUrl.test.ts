/*
 * Checks which origin and scheme each form of address ends up with.
 */
import { expect, test, vi } from 'vitest'
import { serverUrl } from './serverUrl'

// `serverUrl` reads the origin once, on import, so the mock must be in place before then.
vi.mock('./config', () => ({ $config: { HTTP_REQUEST_URL: 'https://shop.test' } }))

test.each([
  ['/a.png', 'https://shop.test/a.png'],
  ['//pictures.test/a.png', 'https://pictures.test/a.png'],
  ['http://pictures.test/a?from=http://b', 'https://pictures.test/a?from=http://b'],
  ['data:image/png;base64,AA', 'data:image/png;base64,AA'],
  [null, ''],
])('%s is loaded from %s', (address, loaded) => expect(serverUrl(address)).toBe(loaded))
