import type { Numeric } from '@/utils/values'

export interface PosterColors {
  themeColor: string
  fontColor: string
}

const DEFAULT_PRESET = { themeColor: '#00B578', fontColor: '#00B578' }

const PRESETS: Record<string, PosterColors> = {
  1: { themeColor: '#1DB0FC', fontColor: '#FD502F' },
  2: { themeColor: '#10543C', fontColor: '#FF7600' },
  4: { themeColor: '#FF448F', fontColor: '#FF448F' },
  5: { themeColor: '#FE5C2D', fontColor: '#FE5C2D' },
  6: { themeColor: '#E0A558', fontColor: '#DA8C18' },
}

/** The colours of a goods poster under the app's theme number. */
export const posterColors = (themeNumber: Numeric): PosterColors =>
  PRESETS[Number(themeNumber)] ?? DEFAULT_PRESET
