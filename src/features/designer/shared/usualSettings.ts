import { computed } from 'vue'
import { deepMerge } from '@/utils/deepMerge'
import { settingsOf, USUAL_ROWS, type Settings } from '../settings'

export const colorSetting = (item: string) => ({ color: [{ item }] })

/** A block's settings, with `defaults` wherever the design has a key missing or null. */
export function settingsWith(defaults: object, block: () => object): Settings {
  const cfg = computed(() => deepMerge(defaults, block()))
  return settingsOf(() => cfg.value)
}

const WHITE = colorSetting('#fff')
const EVERY_OPTION = { type: [0, 1, 2, 3, 4, 5] }

/** The settings without which a card would ask for no rows, show none of their parts or have no ground. */
export const USUAL = {
  numberConfig: { val: USUAL_ROWS },
  numConfig: { val: 6 },
  checkboxInfo: EVERY_OPTION,
  checkboxList: EVERY_OPTION,
  titleConfig: { tabVal: 1 },
  spacingConfig: { val: 6 },
  spacingConfig2: { val: 6 },
  bgColor: WHITE,
  headerBgColor: WHITE,
  moduleColor: WHITE,
  moduleColor2: WHITE,
  listBgColor: colorSetting('var(--view-minorColorT)'),
}

/** The same for a card with a header, and its title. */
export const titled = (value: string, usual = USUAL) => ({ ...usual, titleTxtConfig: { value } })

/** The same for a card whose `moduleColor` lies under white texts or tiles. */
export const USUAL_ON_THEME = { ...USUAL, moduleColor: colorSetting('var(--view-theme)') }
