/*
 * Adds the caller to, or removes them from, the users who like a review.
 */
import type { praiseReply, unpraiseReply } from '@/api/review'
import type { Call } from '../core/call'
import { post } from '../core/routes'
import { reviewById } from './state'

/**
 * The handlers change this collection in place, and their `void` keeps the results of `add` and
 * `delete` out of the reply.
 */
const likes = (call: Call) => reviewById(call.shop, call.number('id')).likedBy

export const reviewRoutes = [
  post<typeof praiseReply>('reply/reply_praise/:id', (call) => void likes(call).add(call.uid)),
  post<typeof unpraiseReply>('reply/un_reply_praise/:id', (call) => void likes(call).delete(call.uid)),
]
