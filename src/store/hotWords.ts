/*
 * Keeps the hot words in memory; setting them replaces the whole list.
 */
import { defineStore } from 'pinia'

export interface HotWord {
  val: string
}

export const useHotWordsStore = defineStore('hotWords', {
  state: () => ({ hotWord: [] as HotWord[] }),
  actions: {
    setHotWord(words: HotWord[]) {
      this.hotWord = words
    },
  },
})
