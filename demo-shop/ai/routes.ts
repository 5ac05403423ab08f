/*
 * Lets a user talk to the AI agents, pay in compute points and look up the results. Texts and
 * posters are charged and produced within the call, while a video becomes a task that is followed
 * through the task routes. Tasks, bills and records are limited to the caller's own rows, and only
 * the share route reads across users. Every route first settles the due tasks, so wallets and
 * lists reflect those that have ended.
 */
import type * as api from '@/api/ai'
import { userById } from '../account/users/state'
import { refuse, type Call } from '../core/call'
import { get, post, type Route } from '../core/routes'
import { defineState } from '../core/shop'
import { book, entriesOf } from '../money/ledgers/state'
import { ABILITIES, AGENTS } from './agents'
import { addGeneration, generations, recordOf } from './records'
import { addVideoTask, settleTasks, taskRecord, videoPrice, videoTasks } from './tasks'
import { assertAffords, billRecord, walletOf } from './wallet'

const TABS = [{ key: '', label: '全部' }, ...ABILITIES.map((key) => ({ key, label: AGENTS[key].label }))]

const conversations = defineState(() => ({ last: 0 }))

/**
 * A conversation that sends its id keeps it. Without one the counter moves on first, so a shop's
 * first conversation is number 1.
 */
const conversationOf = (call: Call) => call.number('session_id') || ++conversations(call.shop).last

const askedAbility = (call: Call) =>
  ABILITIES.find((ability) => AGENTS[ability].id === call.number('agent_id')) ?? refuse('智能体不存在')

/** The caller's own rows, newest first. */
const own = <Row extends { uid: number }>({ uid }: Call, rows: Row[]) =>
  rows.filter((row) => row.uid === uid).reverse()

/**
 * Callers narrow the rows beforehand, so another user's id is refused just like one that doesn't
 * exist.
 */
const asked = <Row extends { id: number }>(call: Call, rows: Row[], refusal: string) =>
  rows.find(({ id }) => id === call.number('id')) ?? refuse(refusal)

/** Nothing runs in the background, so each call first ends the tasks that are due. */
const afterSettling = (route: Route): Route => ({
  ...route,
  // Settling must come before the handler, or it could answer from a task that has already ended.
  handle(call) {
    settleTasks(call.shop)
    return route.handle(call)
  },
})

export const aiRoutes = [
  get<typeof api.getAiWallet>('ai/wallet', (call) => walletOf(call.shop, call.uid)),

  get<typeof api.getAiBills>('ai/bills', (call) => {
    const entries = entriesOf(call.shop, call.uid, 'compute')
    // An empty `pm` matches each entry, and any other value only the entries with that sign.
    const chosen = entries.filter(({ pm }) => ['', String(pm)].includes(call.text('pm')))
    return { list: call.page(chosen).map(billRecord) }
  }),

  get<typeof api.getAiAgents>('ai/agents', (call) => ({
    wallet: walletOf(call.shop, call.uid),
    agents: Object.values(AGENTS),
  })),

  post<typeof api.sendAiChat>('ai/chat', (call) => {
    const { shop, uid } = call
    const ability = askedAbility(call)
    // Refused before anything is booked; videos are priced by their length in `ai/video`.
    if (ability === 'video') refuse('请提交视频任务')
    const { price, label } = AGENTS[ability]
    // The order counts: a wallet that falls short ends the call here, before the charge is booked
    // and the generation is stored.
    assertAffords(shop, uid, price)
    book(shop, uid, 'compute', -price, { kind: 'generation', mark: `生成${label}` })
    const record = recordOf(shop, addGeneration(shop, { uid, ability, prompt: call.text('content') }))
    return {
      session_id: conversationOf(call),
      wallet: walletOf(shop, uid),
      type: record.result_type,
      content: record.result_text,
      images: record.media_url ? [record.media_url] : [],
      charge: { text: `本次消耗 ${price} 算力` },
    }
  }),

  post<typeof api.createAiVideo>('ai/video', (call) => {
    const { shop, uid } = call
    if (askedAbility(call) !== 'video') refuse('该智能体不能生成视频')
    const duration = call.number('duration', 15)
    // The whole price for the asked length must be affordable before the task exists.
    assertAffords(shop, uid, videoPrice(duration))
    const task = addVideoTask(shop, { uid, duration, prompt: call.text('content') })
    const { status, status_text, frozen_money } = taskRecord(task)
    return {
      ...{ task_id: task.id, status, status_text, frozen_money },
      session_id: conversationOf(call),
      wallet: walletOf(shop, uid),
    }
  }),

  get<typeof api.getAiTask>('ai/task/:id', (call) =>
    taskRecord(asked(call, own(call, videoTasks(call.shop)), '任务不存在')),
  ),

  get<typeof api.getAiTasks>('ai/tasks', (call) => ({
    list: call.page(own(call, videoTasks(call.shop))).map(taskRecord),
  })),

  get<typeof api.getAiRecords>('ai/records', (call) => {
    // `own` filters into a new array before reversing it, so the stored list stays oldest first.
    // An empty ability keeps all rows.
    const rows = own(call, generations(call.shop)).filter(({ ability }) =>
      ['', ability].includes(call.text('ability')),
    )
    // Only the rows of the page are composed, while `count` covers all that match.
    const list = call.page(rows).map((row) => recordOf(call.shop, row))
    return { list, count: rows.length, tabs: TABS, keep_days: 30 }
  }),

  get<typeof api.getAiRecord>('ai/record/:id', (call) =>
    recordOf(call.shop, asked(call, own(call, generations(call.shop)), '记录不存在')),
  ),

  get<typeof api.getAiShare>('ai/share/:id', (call) => {
    // Failed generations are left out, so their ids get the same refusal as unknown ones.
    const produced = generations(call.shop).filter(({ error }) => !error)
    const shared = asked(call, produced, '内容不存在或已过期')
    // The fields are picked by name to keep the prompt and its inputs out of the shared page.
    const { id, title, time, result_type, media_url, result_blocks, result_text } = recordOf(
      call.shop,
      shared,
    )
    // The sharer is the one who made the generation, not the caller.
    const { avatar, nickname } = userById(call.shop, shared.uid)
    return {
      ...{ id, title, time, result_type, media_url, result_blocks, result_text },
      sharer_avatar: avatar,
      sharer_name: nickname,
    }
  }),
].map(afterSettling)
