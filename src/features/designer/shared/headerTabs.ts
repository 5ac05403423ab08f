import type { Id } from '@/api/client/types'
import type { ChoiceSetting } from '@/api/content/diySettings'
import type { TabChoice } from '../host'
import type { Settings } from '../settings'

interface TabRecord {
  text?: { val?: string }
  dataType?: ChoiceSetting
  microPage?: { id?: Id }
  classPage?: { id?: Id }
}

export interface HeaderTab {
  label: string
  choice: TabChoice
}

const HOME_TAB: TabRecord = { text: { val: '首页' } }

/** "首页", then the designed tabs. */
export const tabsOf = (settings: Settings): HeaderTab[] =>
  [HOME_TAB, ...settings.list<TabRecord>('tabListConfig')].map((tab) => ({
    label: tab.text?.val ?? '',
    choice: {
      type: tab.dataType?.tabVal ?? 0,
      microPage: tab.microPage?.id ?? 0,
      classPage: tab.classPage?.id ?? 0,
    },
  }))
