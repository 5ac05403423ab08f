/*
 * Works in Unix seconds throughout and has dayjs turn them into text, in the time zone of the
 * running process.
 */
import dayjs from 'dayjs'

export const MINUTE = 60
export const HOUR = 3600
export const DAY = 86400

/** Unix seconds. */
export const now = (): number => Math.floor(Date.now() / 1000)

export const dateText = (seconds: number, format = 'YYYY-MM-DD HH:mm:ss'): string =>
  dayjs.unix(seconds).format(format)

export const dayText = (seconds: number): string => dateText(seconds, 'YYYY-MM-DD')

export const minuteText = (seconds: number): string => dateText(seconds, 'YYYY-MM-DD HH:mm')
