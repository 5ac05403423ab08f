import { ref, watchEffect } from 'vue'
import { recordOf } from '@/api/client/reply'
import type { Flag, Numeric } from '@/api/client/types'
import { getColorChange } from '@/api/content/site'
import { applyRootStyle } from '@/platform/rootStyle'
import { storage } from '@/platform/storage'
import { globalBus } from '@/utils/event_hub'

/** The main, price, secondary, tint, button and gradient colours, by theme number. */
export type ThemeTable = Record<number, readonly [string, string, string, string, string, string]>

export const THEMES = {
  1: ['#1DB0FC', '#FD502F', 'rgba(58, 139, 236, 0.5)', 'rgba(9, 139, 243, 0.1)', '#22CAFD', '#5ACBFF'],
  2: ['#10543C', '#F05828', 'rgba(240, 88, 40, 0.55)', 'rgba(240, 88, 40, 0.1)', '#F4682F', '#2E6B4E'],
  3: ['#00B578', '#00B578', 'rgba(0, 181, 120, 0.5)', 'rgba(0, 181, 120, 0.1)', '#F4682F', '#00C987'],
  4: ['#FF448F', '#FF448F', 'rgba(255, 68, 143, 0.5)', 'rgba(255, 68, 143, 0.1)', '#282828', '#FF67AD'],
  5: ['#FE5C2D', '#FE5C2D', 'rgba(254, 92, 45, 0.5)', 'rgba(254, 92, 45, 0.1)', '#FDB000', '#FF9451'],
  6: ['#E0A558', '#DA8C18', 'rgba(224, 165, 88, 0.5)', 'rgba(224, 165, 88, 0.1)', '#1A1A1A', '#FFCD8C'],
} as const satisfies ThemeTable

const FALLBACK = 3

const colorStyle = ref(storage.get<string>('viewColor') ?? '')
const navigation = ref(storage.get<Flag>('navigation') ?? 0)
const colorNum = ref(storage.get<Numeric>('statusColor') ?? 0)

globalBus.$on('ok', (text) => (colorStyle.value = text))
globalBus.$on('navOk', (value) => (navigation.value = value))
globalBus.$on('colorOk', (value) => (colorNum.value = value))
watchEffect(() => applyRootStyle(String(colorStyle.value)))

/** The current theme, for code that needs its values. Styles simply use the `--view-*` variables. */
export const colorMixin = () => ({ colorStyle, navigation, colorNum })

/** Only a number picks a theme; "2" as text, like any unknown value, gives the fallback. */
function announceColours(status: unknown, table: ThemeTable) {
  const [theme, price, minor, tint, button, gradient] =
    (typeof status === 'number' && table[status]) || table[FALLBACK] || THEMES[FALLBACK]
  const text =
    `--view-theme: ${theme};--view-priceColor:${price};--view-minorColor:${minor};` +
    `--view-minorColorT:${tint};--view-bntColor:${button};--view-gradient:${gradient}`
  storage.set('viewColor', text)
  globalBus.$emit('ok', text)
}

/** Fetches, stores and announces the server's theme. Rejects when the call fails. */
export async function fetchTheme(table: ThemeTable = THEMES): Promise<void> {
  const setting = recordOf(await getColorChange('color_change'))
  storage.set('navigation', setting.navigation)
  globalBus.$emit('navOk', setting.navigation)
  storage.set('statusColor', setting.status)
  globalBus.$emit('colorOk', setting.status)
  announceColours(setting.status, table)
}

/** The theme load of the launch: a failure is logged and gives the fallback theme. */
export async function loadTheme(): Promise<void> {
  try {
    await fetchTheme()
  } catch (error) {
    console.warn('[App] 获取主题色配置失败:', error)
    announceColours(FALLBACK, THEMES)
  }
}
