import { serverUrl } from '@/utils/serverUrl'
import type { Settings } from '../settings'

/** A designed picture with its fields. Which field holds the link differs from block to block. */
export interface LinkedPicture {
  img?: string
  info?: { title?: string; value?: string }[]
}

export interface Slide {
  picture: string
  link?: string
}

export const slidesOf = (settings: Settings, index: number, field: 'title' | 'value'): Slide[] =>
  settings
    .list<LinkedPicture>('swiperConfig')
    .map(({ img, info }) => ({ picture: serverUrl(img), link: info?.[index]?.[field] }))
