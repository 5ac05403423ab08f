/*
 * Holds the reviews with their answers, seeds them from samples, and shapes both for the client.
 * Each listed product gets a few samples with fixed ids and times counted back from now, and later
 * submissions join the same list. Lookups hand out the stored objects, which the routes change
 * directly. The record functions add what depends on the viewer, such as whether they liked an
 * entry.
 */
import type { ProductReview, Reviewer, ReviewReply } from '@/api/goods/review'
import { ACCOUNTS, userById } from '../../account/users/state'
import { SITE_NAME } from '../../content/site/state'
import { refuse } from '../../core/call'
import { DAY, HOUR, minuteText, now } from '../../core/clock'
import { defineState, type Shop } from '../../core/shop'
import type { Product } from '../goods/product'
import { GOODS, goodsPicture, listedProducts, VIEWS } from '../goods/state'

/**
 * Used for direct replies and, through followUp, for the merchant's word on them. It stores a uid
 * rather than an author, so the name is looked up at each reading.
 */
interface ReviewAnswer {
  id: number
  /** 0 for the merchant. */
  uid: number
  content: string
  /** Unix seconds. */
  time: number
  /**
   * Uids, at most one like per user; the count shown is the size of this set alone.
   */
  likedBy: Set<number>
  /** What the merchant said to it. */
  followUp?: ReviewAnswer
}

interface Review {
  id: number
  /** The id of the mall's version. */
  productId: number
  /** 0 for a customer who has no demo account. */
  uid: number
  /**
   * Stored with the review when it is written, so a later change of nickname or level does not
   * show here, unlike in answers.
   */
  author: Reviewer
  /**
   * Empty for a seeded review of a product without attribute rows, rather than "默认".
   */
  suk: string
  /**
   * Samples derive the score from the star, while a submitted review brings the two separately.
   */
  star: number
  /** 3 good, 2 medium, 1 poor. */
  score: number
  comment: string
  pics: string[]
  /** Unix seconds. */
  time: number
  views: number
  /** Likes from customers who have no demo account. */
  otherLikes: number
  /**
   * Uids of users who liked it; the number shown adds otherLikes to the size.
   */
  likedBy: Set<number>
  /**
   * Direct replies only. A follow-up hangs on its answer and is not part of the sum that
   * reviewRecord reports.
   */
  answers: ReviewAnswer[]
}

// prettier-ignore
const SAMPLES: [nickname: string, star: number, pictures: number, comment: string, answer?: string][] = [
  ['橙子妈妈', 5, 3, '第三次回购了，品质一直很稳定，家里老人孩子都喜欢。', '感谢一路相伴，我们会继续把好每一道关。'],
  ['阿树', 5, 1, '头天晚上下单，第二天中午就到了，包装很用心。'],
  ['一碗小馄饨', 4, 0, '味道不错，分量也足，活动再多一点就更好了。'],
  ['南山南', 5, 2, '和图片一样，比楼下超市的好，已经推荐给同事了。'],
  ['Momo', 5, 0, '朋友推荐来的，果然没让人失望。'],
  ['爱做饭的老周', 3, 0, '东西还可以，就是比预计晚到了半天。', '抱歉让您久等了，我们已和配送站沟通改进。'],
  ['晚风', 2, 1, '外箱压坏了一个角，好在客服处理得很快。', '非常抱歉，已为您补发，并加厚了外箱。'],
]

/** The apples have every sample, the other retail goods the first few, and the rest none. */
const samplesFor = ({ id }: Product) =>
  id === GOODS.apple ? SAMPLES : SAMPLES.slice(0, id < GOODS.virtualCard ? 2 + (id % 4) : 0)

/**
 * The default time is read at each call, so a live reply is stamped with the moment it is sent,
 * while samples pass their own time.
 */
export const newAnswer = (id: number, uid: number, content: string, time = now()): ReviewAnswer => ({
  ...{ id, uid, content, time },
  likedBy: new Set(),
})

/** A customer's question under a product's latest review, which the merchant has answered. */
const sampleQuestion = (reviewId: number, time: number): ReviewAnswer => ({
  ...newAnswer(reviewId * 10 + 1, ACCOUNTS.distributor.uid, '请问收到后能放几天？', time + 2 * HOUR),
  followUp: newAnswer(reviewId * 10 + 2, 0, '包装上印有保存方法，建议收到后尽快享用。', time + 3 * HOUR),
})

export const reviews = defineState((shop): Review[] =>
  listedProducts(shop).flatMap((product) =>
    samplesFor(product).map(([nickname, star, pictures, comment, answer], i) => {
      // Leaves one digit for the sample: the second review of product 3 is 31. Answers add another
      // digit, so review 30 may own 300, 301 and 302. With more than ten samples the ids of
      // neighbouring products would collide.
      const id = product.id * 10 + i
      // Samples lie three days apart, newest first, and shift by an hour per product id. For
      // product 3 the first is 27 hours old and the second 4 days and 3 hours. Even the newest is
      // over a day old, so answers dated up to three hours later still lie in the past.
      const time = now() - (i * 3 + 1) * DAY - product.id * HOUR
      // Stars 4 and 5 score 3, star 3 scores 2, and the rest 1. The pictures are the last views: a
      // count of 1 gives '-3' and 0 gives none, which slice(-0) would not do. The seventh sample
      // ends at 74 views and 0 other likes, so an eighth would go negative.
      return {
        id,
        productId: product.id,
        uid: 0,
        author: {
          nickname,
          avatar: shop.url(`/uploads/avatars/${8 - i}.png`),
          is_money_level: Number(i % 3 === 0),
          level_name: i % 2 ? '' : '金卡会员',
        },
        suk: product.attrs.length ? product.skus[0].suk : '',
        star,
        score: star > 3 ? 3 : star === 3 ? 2 : 1,
        comment,
        pics: VIEWS.slice(VIEWS.length - pictures).map((view) => goodsPicture(shop, product.picture, view)),
        time,
        views: 320 - i * 41,
        otherLikes: 18 - i * 3,
        likedBy: new Set<number>(),
        answers: [
          ...(answer ? [newAnswer(id * 10, 0, answer, time + HOUR)] : []),
          ...(i ? [] : [sampleQuestion(id, time)]),
        ],
      }
    }),
  ),
)

export const reviewById = (shop: Shop, id: number): Review =>
  reviews(shop).find((review) => review.id === id) ?? refuse('评价不存在')

/** Newest first. */
export const reviewsOf = (shop: Shop, productId: number): Review[] =>
  reviews(shop)
    .filter((review) => review.productId === productId)
    .sort((a, b) => b.time - a.time)

/** The replies to all reviews, and the merchant's answers to those. */
export const allAnswers = (shop: Shop): ReviewAnswer[] =>
  reviews(shop)
    .flatMap((review) => review.answers)
    .flatMap((answer) => (answer.followUp ? [answer, answer.followUp] : [answer]))

export function authorOf(shop: Shop, uid: number): Reviewer {
  // A seeded review names its level directly, whereas a user's comes from vip_name and is renamed
  // here to fit the same shape.
  const { nickname, avatar, is_money_level, vip_name } = userById(shop, uid)
  return { nickname, avatar, is_money_level, level_name: vip_name }
}

/** The share of good reviews, in percent. */
export const goodShare = (list: Review[]): number =>
  list.length ? Math.round((100 * list.filter((review) => review.score === 3).length) / list.length) : 100

/** A review as a user (0 for a guest) sees it. */
export const reviewRecord = (review: Review, uid: number): ProductReview => ({
  id: review.id,
  ...review.author,
  add_time: minuteText(review.time),
  star: review.star,
  suk: review.suk,
  reply_score: review.score,
  comment: review.comment,
  pics: review.pics,
  views_num: review.views,
  is_praise: review.likedBy.has(uid),
  praise: review.otherLikes + review.likedBy.size,
  replyComment: { sum: review.answers.length },
})

/**
 * Calls itself for the follow-up and stops where there is none, leaving children undefined. A uid
 * of 0 has no user to look up, so the site's name stands in.
 */
export const answerRecord = (shop: Shop, answer: ReviewAnswer, viewer: number): ReviewReply => ({
  id: answer.id,
  uid: answer.uid,
  user: answer.uid ? authorOf(shop, answer.uid) : { nickname: SITE_NAME },
  create_time: minuteText(answer.time),
  content: answer.content,
  praise: answer.likedBy.size,
  is_praise: answer.likedBy.has(viewer),
  children: answer.followUp && answerRecord(shop, answer.followUp, viewer),
})
