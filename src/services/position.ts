import type { Position } from '@/platform/location'
import { storage } from '@/platform/storage'
import type { Numeric } from '@/utils/values'

/** Where the device last was, as the store calls take it: two empty texts while that is unknown. */
export const savedPosition = () => ({
  latitude: storage.get<Numeric>('user_latitude') ?? '',
  longitude: storage.get<Numeric>('user_longitude') ?? '',
})

export function savePosition({ latitude, longitude }: Position): void {
  storage.set('user_latitude', latitude)
  storage.set('user_longitude', longitude)
}
