/*
 * Lists, shows and deletes the caller's cards; a card of another user is refused as not existing.
 */
import type * as api from '@/api/wallet/cardPack'
import { refuse, type Call } from '../../core/call'
import { get } from '../../core/routes'
import { cardsOf, deletedCards } from './state'

const askedCard = (call: Call) =>
  cardsOf(call.shop, call.uid).find(({ id }) => id === call.number('id')) ?? refuse('卡项不存在')

export const cardPackRoutes = [
  get<typeof api.getCardList>('v2/user/card/list', ({ shop, uid }) => ({ list: cardsOf(shop, uid) })),

  get<typeof api.getCardHolder>('v2/card/holder/:id', askedCard),

  get<typeof api.deleteCardHolder>('v2/del/holder/:id', (call) => {
    const card = askedCard(call)
    // A valid card with uses left cannot be deleted, but an expired or used-up one can.
    if (card.status === 1 && card.write_surplus_times) refuse('请全部核销后删除')
    // Only the id is noted; the order itself stays.
    deletedCards(call.shop).add(card.id)
    call.msg = '删除成功'
  }),
]
