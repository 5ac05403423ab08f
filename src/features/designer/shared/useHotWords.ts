import { onMounted } from 'vue'
import { storage } from '@/platform/storage'
import type { HotWord } from '@/store/hotWords'
import type { Settings } from '../settings'

const USUAL_INTERVAL_MS = 2500

/** A header's hot words and the time that each is shown. They are also stored, as "hotList". */
export function useHotWords(settings: Settings) {
  const hotWords = settings.list<HotWord>('hotWords').filter(({ val }) => val)
  onMounted(() => storage.set('hotList', hotWords))
  return {
    hotWords,
    words: hotWords.map(({ val }) => val),
    interval: settings.number('numConfig') * 1000 || USUAL_INTERVAL_MS,
  }
}
