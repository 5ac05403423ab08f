/*
 * Keeps what the agents were asked and builds the record the app shows from it. Only the prompt,
 * its time and a possible error are stored; `recordOf` composes title and text anew on each call.
 * Ids count from 1 in the order of the list, so `RECORDS` has to follow the order of the seeds.
 */
import type { AiRecordDetail } from '@/api/ai'
import { ACCOUNTS } from '../account/users/state'
import { CLIP } from '../clip/routes'
import { DAY, HOUR, minuteText, now } from '../core/clock'
import { defineState, type Shop } from '../core/shop'
import { AI_FOLDER, compose, promptLines, type Ability } from './agents'

export const CLIP_SECONDS = 5

interface Generation {
  id: number
  uid: number
  ability: Ability
  prompt: string
  time: number
  /** Why nothing was produced. */
  error?: string
}

/** The ids of the shopper's seeded ones. */
export const RECORDS = { failed: 1, plan: 2, story: 3, video: 4, poster: 5 }

export const SEEDED_VIDEOS = {
  failed: '【AI厨房视频】菜品：剁椒鱼头；厨房场景：明档中厨；视频时长：30秒。',
  done: '【AI厨房视频】菜品：白切鸡；厨房场景：粤菜后厨；视频时长：15秒。',
}
export const VIDEO_FAILURE = '照片中未识别到清晰人脸，算力已全额退回'

// prettier-ignore
const SEED: [daysAgo: number, Ability, prompt: string, error?: string][] = [
  [6, 'video', SEEDED_VIDEOS.failed, VIDEO_FAILURE],
  [4, 'plan', '【营销策划方案】店铺名称：林记猪肚鸡；经营品类：粤菜；活动主题：双人暖锅节；活动形式：188 元双人套餐。'],
  [3, 'text', '【讲品牌 · 门店故事】门店名称：林记猪肚鸡；经营年限：20 年；主打品类：胡椒猪肚鸡。'],
  [2, 'video', SEEDED_VIDEOS.done],
  [1, 'image', '【个人IP赋能 · 名片海报】姓名/称呼：林小满；身份职务：林记餐饮主理人；个人经历：从业 18 年；主营品类：时令蔬菜。'],
]

/** Oldest first. */
export const generations = defineState((): Generation[] =>
  SEED.map(([daysAgo, ability, prompt, error], index) => ({
    ...{ id: index + 1, uid: ACCOUNTS.shopper.uid, ability, prompt, error },
    time: now() - daysAgo * DAY - HOUR,
  })),
)

export function addGeneration(shop: Shop, fields: Omit<Generation, 'id' | 'time'>): Generation {
  // After the five seeds the next id is 6. It stays unique only while no generation is removed.
  const generation = { ...fields, id: generations(shop).length + 1, time: now() }
  generations(shop).push(generation)
  return generation
}

/**
 * An ability without an entry here, such as a plan, is a text result.
 */
const MEDIA: Partial<Record<Ability, string>> = { image: `${AI_FOLDER}/ai_poster.png`, video: CLIP }

export function recordOf(shop: Shop, { id, ability, prompt, time, error }: Generation): AiRecordDetail {
  const { title, sections } = compose(ability, prompt)
  const text = sections.map(({ h, b }) => (h ? `${h}\n${b}` : b)).join('\n\n')
  // Counts characters without white space, the usual measure for Chinese text. Posters and videos
  // have no sections and so count 0.
  const word_count = text.replace(/\s/g, '').length
  const head = {
    ...{ id, title, ability, prompt },
    time: minuteText(time),
    result_type: MEDIA[ability] ? ability : 'text',
    prompt_lines: promptLines(prompt),
  }
  // A failed generation stops here and carries neither a result nor a share link.
  if (error) return { ...head, status: 0, status_text: '失败', error_msg: error }
  // The length is that of the clip played, whatever the prompt asked for. It also decides `extra`:
  // seconds for a video, a character count for a text and nothing for a poster.
  const duration = ability === 'video' ? CLIP_SECONDS : 0
  return {
    ...{ ...head, status: 1, status_text: '已完成', word_count, duration },
    extra: duration ? `${duration} 秒` : word_count ? `${word_count} 字` : '',
    media_url: MEDIA[ability] ?? '',
    result_blocks: sections,
    result_text: text,
    share_url: shop.url(`/pages/ai/share?id=${id}`),
  }
}
