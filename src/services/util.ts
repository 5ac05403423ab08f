/*
 * Gathers helpers of many modules in one object, `$util`. Most entries are the imported functions
 * themselves, and a few short ones are written in place. The upload and poster entries go through
 * `onFirstUse`, which awaits a dynamic import before passing the arguments on, so their callers
 * get a promise and a failed import rejects it.
 */
import { storage } from '@/platform/storage'
import { statusBarHeight } from '@/platform/system'
import { addressInfo } from '@/utils/addressInfo'
import {
  compareTime,
  getCurrentMonthRange,
  getCurrentTime,
  getCurrentTodayRange,
  getCurrentWeekRange,
  getCurrentYesterdayRange,
  isDateGreaterThanToday,
} from '@/utils/dates'
import { $h } from '@/utils/money'
import { listOf } from '@/utils/values'
import { getCustomer } from './customerService'
import { backPage, JumpPath } from './links'
import { auth } from './staffAuth'
import { Tips } from './tips'

/** In px, as `--title-bar` in the styles. */
const TITLE_BAR_HEIGHT = 40

/** An operation whose code is fetched when it is first called. */
const onFirstUse =
  <Args extends unknown[], Result>(load: () => Promise<(...args: Args) => Result>) =>
  async (...args: Args) =>
    (await load())(...args)

/** The global utility service. A screen that needs one operation imports it from its own module. */
export const $util = {
  Tips,
  JumpPath,
  backPage,
  auth,
  getCustomer,
  // The title bar height is fixed, while the status bar height is asked for at each call.
  getWXStatusHeight: () => ({ barTop: statusBarHeight(), barHeight: TITLE_BAR_HEIGHT }),

  $h,
  addressInfo,
  // Joins into a new array with `list` first: rows [3] and list [1, 2] give [1, 2, 3]. Neither
  // argument is changed.
  SplitArray: <Row>(rows: Row[] | null | undefined, list?: Row[]) => [...listOf(list), ...listOf(rows)],
  // Null and undefined give an empty text.
  trim: (text?: string | null) => (text ?? '').trim(),
  // Only a missing value becomes an empty text; a stored 0 or false comes back as it is.
  getCache: <T>(key: string) => storage.get<T>(key) ?? '',

  getCurrentTodayRange,
  getCurrentYesterdayRange,
  getCurrentWeekRange,
  getCurrentMonthRange,
  getCurrentTime,
  compareTime,
  isDateGreaterThanToday,

  uploadImageChange: onFirstUse(async () => (await import('./upload')).uploadImageChange),
  uploadImageOne: onFirstUse(async () => (await import('./upload')).uploadImageOne),
  uploadImgs: onFirstUse(async () => (await import('./upload')).uploadImgs),
  PosterCanvas: onFirstUse(async () => (await import('./poster')).PosterCanvas),
  userPosterCanvas: onFirstUse(async () => (await import('./poster')).userPosterCanvas),
}
