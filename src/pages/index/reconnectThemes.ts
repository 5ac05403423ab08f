import { THEMES, type ThemeTable } from '@/services/theme'

const forest = (price: string) =>
  ['#10543C', price, 'rgba(16, 84, 60, 0.5)', 'rgba(16, 84, 60, 0.1)', '#FE960F', '#2E6B4E'] as const

/** After a reconnect the two green themes are not those of the launch. */
export const RECONNECT_THEMES: ThemeTable = { ...THEMES, 2: forest('#F05828'), 3: forest('#10543C') }
