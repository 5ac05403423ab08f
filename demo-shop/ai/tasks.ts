import type { AiVideoTask } from '@/api/ai'
import { ACCOUNTS } from '../account/users/state'
import { CLIP } from '../clip/routes'
import { dateText, DAY, HOUR, now } from '../core/clock'
import { defineState, type Shop } from '../core/shop'
import { book } from '../money/ledgers/state'
import { AGENTS } from './agents'
import { addGeneration, CLIP_SECONDS, SEEDED_VIDEOS, VIDEO_FAILURE } from './records'

interface VideoTask {
  id: number
  uid: number
  prompt: string
  duration: number
  time: number
  /** When it leaves the queue, and when it ends. A test moves it on by setting these to 0. */
  startsAt: number
  endsAt: number
  /** Makes it end without a video. */
  error?: string
  settled: boolean
}

/** The seconds from a submission to the task's start and to its end. */
export const videoPace = defineState(() => ({ start: 4, end: 14 }))

/** Oldest first. */
export const videoTasks = defineState((): VideoTask[] => {
  const ended = (id: number, daysAgo: number) => ({
    ...{ id, uid: ACCOUNTS.shopper.uid, startsAt: 0, endsAt: 0, settled: true },
    time: now() - daysAgo * DAY - HOUR,
  })
  return [
    { ...ended(1, 6), prompt: SEEDED_VIDEOS.failed, duration: 30, error: VIDEO_FAILURE },
    { ...ended(2, 2), prompt: SEEDED_VIDEOS.done, duration: 15 },
  ]
})

export const videoPrice = (seconds: number) => seconds * AGENTS.video.price

export function addVideoTask(shop: Shop, fields: Pick<VideoTask, 'uid' | 'prompt' | 'duration'>): VideoTask {
  const [time, pace, tasks] = [now(), videoPace(shop), videoTasks(shop)]
  const clock = { time, startsAt: time + pace.start, endsAt: time + pace.end }
  const task = { ...fields, ...clock, id: tasks.length + 1, settled: false }
  tasks.push(task)
  return task
}

export const heldPoints = (shop: Shop, uid: number): number =>
  videoTasks(shop)
    .filter((task) => task.uid === uid && !task.settled)
    .reduce((held, task) => held + videoPrice(task.duration), 0)

/** Ends the tasks whose time has come. A video is charged by its real length, a failure not at all. */
export function settleTasks(shop: Shop): void {
  for (const task of videoTasks(shop).filter(({ settled, endsAt }) => !settled && endsAt <= now())) {
    const { uid, prompt, error } = task
    task.settled = true
    if (!error)
      book(shop, uid, 'compute', -videoPrice(CLIP_SECONDS), { kind: 'generation', mark: '生成视频' })
    addGeneration(shop, { uid, ability: 'video', prompt, error })
  }
}

function stateOf({ settled, startsAt, error }: VideoTask) {
  if (!settled)
    return startsAt > now() ? { status: 0, status_text: '排队中' } : { status: 1, status_text: '生成中' }
  if (error) return { status: 3, status_text: '生成失败', error_msg: error }
  return { status: 2, status_text: '已完成', media_url: CLIP, settle_money: videoPrice(CLIP_SECONDS) }
}

export const taskRecord = (task: VideoTask): AiVideoTask => ({
  id: task.id,
  agent_id: AGENTS.video.id,
  add_time_text: dateText(task.time),
  params: { prompt: task.prompt, res: '720p', duration: task.duration },
  frozen_money: videoPrice(task.duration),
  settle_money: 0,
  ...stateOf(task),
})
