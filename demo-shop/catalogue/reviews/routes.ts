/*
 * Serves the reviews of a product and lets customers review what they bought, reply, and like or
 * unlike. The asked… helpers turn request parameters into the stored review, answer or order line,
 * and handlers then change those objects in place. Reviews are kept under the mall's product id,
 * so all versions of a product share one list. Submitting one also marks the order line as
 * reviewed, which decides whether the customer earns a lottery draw.
 */
import type * as api from '@/api/goods/review'
import { refuse, type Call } from '../../core/call'
import { now } from '../../core/clock'
import { nextId } from '../../core/lists'
import { get, post } from '../../core/routes'
import { grantDraw, LOTTERIES } from '../../marketing/lottery/state'
import { boughtLines } from '../../trade/orders/order'
import { ownOrder, shownOrder } from '../../trade/orders/state'
import { mallId, productById } from '../goods/state'
import {
  allAnswers,
  answerRecord,
  authorOf,
  goodShare,
  newAnswer,
  reviewById,
  reviewRecord,
  reviews,
  reviewsOf,
} from './state'

const askedReview = (call: Call) => reviewById(call.shop, call.number('id'))

/**
 * Searches the merchant's follow-ups as well as the direct replies, so both can be liked by id.
 */
const askedAnswer = (call: Call) =>
  allAnswers(call.shop).find(({ id }) => id === call.number('id')) ?? refuse('回复不存在')

/** A product's reviews in one tab of the list: 0 all, 1 good, 2 medium, 3 poor. */
const reviewsInTab = (call: Call, type: number) =>
  reviewsOf(call.shop, mallId(productById(call.shop, call.number('id')))).filter(
    ({ score }) => !type || score === 4 - type,
  )

/** The order list names a line by its own key, the details by its SKU's; a card's benefits have keys too. */
function askedLine(call: Call) {
  // This order is the one whose entries addReview marks; the shown form of the same order is read
  // below only for its status.
  const order = ownOrder(call.shop, call.uid, call.text('order_id'))
  const hasArrived = shownOrder(call.shop, call.uid, call.text('order_id')).status === 2
  const key = call.text('unique')
  const benefit = order.benefits.find(({ unique }) => unique === key)
  if (benefit) {
    // A benefit can be reviewed once used, even before the order counts as arrived: 4 uses left of
    // 5 is enough. Number makes the comparison numeric in case the counts are text.
    const isUsed = Number(benefit.write_surplus_times) < Number(benefit.write_times)
    // The entry carries the is_reply mark and the item describes the product. They differ for a
    // benefit, whose product sits in cart_info, and are the same object for an ordinary line.
    return { order, entry: benefit, item: benefit.cart_info, isDue: isUsed || hasArrived }
  }
  const line =
    boughtLines(order).find(({ unique, sku_unique }) => unique === key || sku_unique === key) ??
    refuse('评价商品不存在')
  return { order, entry: line, item: line, isDue: hasArrived }
}

function addReview(call: Call) {
  const { shop, uid } = call
  const { order, entry, item, isDue } = askedLine(call)
  const { comment, pics, product_score, reply_score } = call.input<api.ReviewSubmitRequest>()
  // These three checks stand before the first write, so a refused review leaves neither a mark on
  // the line nor an entry in the list.
  if (!isDue) refuse('收货后才能评价')
  if (entry.is_reply) refuse('该商品已评价')
  if (!comment) refuse('请填写评价内容')
  // Blocks a second review of the same line, and must be set before the lottery test below, which
  // counts this line too.
  entry.is_reply = 1
  // The star comes from product_score and the score from reply_score; the tabs and the good share
  // go by the score alone. A review of product 2021 is filed under 21.
  reviews(shop).push({
    id: nextId(reviews(shop)),
    productId: mallId(productById(shop, Number(item.product_id))),
    ...{ uid, author: authorOf(shop, uid), suk: item.productInfo.attrInfo?.suk ?? '' },
    ...{ star: product_score, score: reply_score, comment, pics, time: now() },
    ...{ views: 0, otherLikes: 0, likedBy: new Set<number>(), answers: [] },
  })
  // True once no bought line is left unreviewed: in an order of two lines, the first review gives
  // false and the second true, and only then is a draw granted.
  const to_lottery = boughtLines(order).every((line) => line.is_reply)
  if (to_lottery) grantDraw(shop, uid, LOTTERIES.review)
  return { to_lottery }
}

/**
 * Finds the stored object itself, not a copy, since the handlers below change its set.
 */
type Liked = (call: Call) => { likedBy: Set<number> }

/**
 * One handler for reviews and answers alike, told apart by the finder passed in. As likedBy is a
 * set of uids, liking twice still counts once.
 */
const like = (itemOf: Liked) => (call: Call) => {
  itemOf(call).likedBy.add(call.uid)
  call.msg = '点赞成功'
}

/**
 * Removing a like that was never given changes nothing and still reports success.
 */
const takeBack = (itemOf: Liked) => (call: Call) => {
  itemOf(call).likedBy.delete(call.uid)
  call.msg = '已取消点赞'
}

export const reviewRoutes = [
  get<typeof api.getReviewSummary>('reply/config/:id', (call) => ({
    sum_count: reviewsInTab(call, 0).length,
    good_count: reviewsInTab(call, 1).length,
    in_count: reviewsInTab(call, 2).length,
    poor_count: reviewsInTab(call, 3).length,
    reply_chance: goodShare(reviewsInTab(call, 0)),
  })),

  get<typeof api.getReviewList>('v2/reply/list/:id', (call) =>
    call.page(reviewsInTab(call, call.number('type'))).map((review) => reviewRecord(review, call.visitor)),
  ),

  post<typeof api.getReviewedLine>('order/product', (call) => ({
    productInfo: askedLine(call).item.productInfo,
  })),

  post<typeof api.submitReview>('order/comment', addReview),

  get<typeof api.getReviewDetail>('reply/info/:id', (call) => {
    const review = askedReview(call)
    // Counted before the record is built, so the reader's own visit is in views_num: a seeded 320
    // shows as 321.
    review.views += 1
    // Splits the flat record into the nested shape returned below; nickname and avatar remain in
    // reply.
    const { star, is_praise, is_money_level, level_name, ...reply } = reviewRecord(review, call.uid)
    const { id, image, store_name } = productById(call.shop, review.productId)
    return {
      reply: { ...reply, comment_sum: review.answers.length },
      user: { is_money_level, level_name },
      product: { id, image, store_name, is_presale_product: 0 },
      ...{ star, is_praise },
    }
  }),

  get<typeof api.getReviewReplies>('reply/comment/:id', (call) =>
    call.page(askedReview(call).answers).map((answer) => answerRecord(call.shop, answer, call.uid)),
  ),

  post<typeof api.sendReviewReply>('reply/comment/:id', (call) => {
    // Text of spaces alone is refused, but accepted text is stored untrimmed.
    if (!call.text('content').trim()) refuse('请输入回复内容')
    // The new id is taken over the answers of all reviews, follow-ups included, because likes find
    // an answer by id alone.
    askedReview(call).answers.push(newAnswer(nextId(allAnswers(call.shop)), call.uid, call.text('content')))
    call.msg = '回复成功'
  }),

  post<typeof api.praiseReply>('reply/reply_praise/:id', like(askedReview)),
  post<typeof api.unpraiseReply>('reply/un_reply_praise/:id', takeBack(askedReview)),
  post<typeof api.praiseComment>('reply/praise/:id', like(askedAnswer)),
  post<typeof api.unpraiseComment>('reply/un_praise/:id', takeBack(askedAnswer)),
]
