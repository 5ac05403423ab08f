/*
 * Serves the chat's history and takes feedback over HTTP; live messages travel through the socket.
 * Both work on the shop's serviceDesk.
 */
import type * as api from '@/api/account/chat'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { conversationOf, messageRecord, serviceDesk } from './state'

export const chatRoutes = [
  get<typeof api.getChatRecord>('v2/user/service/record', (call) => {
    const conversation = conversationOf(call.shop, call.uid)
    const { agent, online } = serviceDesk(call.shop)
    if (!online) refuse('暂无客服人员在线，请稍后联系')
    // Takes the newest messages older than uidTo. With the 18 seeded messages, the first request
    // returns ids 4 to 18, and uidTo 4 then returns 1 to 3.
    const serviceList = conversation
      .filter(({ id }) => id < call.number('uidTo', Infinity))
      .slice(-call.number('limit', 15))
      .map((message) => messageRecord(call.shop, message))
    return { serviceList, uid: agent.uid, nickname: agent.nickname }
  }),

  get<typeof api.getFeedbackNotice>('user/service/feedback', () => ({
    feedback: '客服在线时间为每天 9:00 - 21:00。请留下您的问题和联系方式，我们会尽快回复。',
  })),

  post<typeof api.postFeedback>('user/service/feedback', (call) => {
    const { rela_name, phone, content } = call.input<api.Feedback>()
    if (!rela_name || !phone || !content) refuse('请填写完整的反馈信息')
    serviceDesk(call.shop).feedback.push({ uid: call.uid, rela_name, phone, content })
    call.msg = '反馈已提交'
  }),
]
