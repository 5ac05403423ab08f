/*
 * Makes and checks a puzzle in which words in a picture are clicked in a given order. The first
 * route draws the words and stores the points of the asked ones under a token; the second compares
 * the clicks and exchanges a solved puzzle for a proof. Both kinds of record live in the shop's
 * state.
 */
import { randomInt, randomUUID } from 'node:crypto'
import type { CaptchaAnswer, CaptchaPoint, checkCaptcha, getCaptcha } from '@/api/account/signOn'
import { refuse } from '../../core/call'
import { get, post } from '../../core/routes'
import { defineState } from '../../core/shop'
import { inlinePicture } from '../../pictures/inline'

interface PlacedWord extends CaptchaPoint {
  word: string
}

const WORDS = [...'禾岚春秋米麦茶果蔬鲜甜香山泉雨露田园']
/**
 * One colour per drawn word, so the length of this list also sets how many words the picture
 * holds.
 */
const INKS = ['#14532d', '#9a3412', '#1e3a8a', '#701a75', '#7f1d1d']
const ASKED = 3
/** How far from a word's centre a click may land. */
const REACH = 24

export const captchas = defineState(() => ({
  /** The points that solve each open puzzle, by its token. */
  answers: new Map<string, CaptchaPoint[]>(),
  /** The proofs given out and not yet spent. */
  proofs: new Set<string>(),
}))

function shuffled<T>(items: T[]): T[] {
  const rest = [...items]
  // Each turn moves one random item out of the copy, and flatMap unwraps the array that splice
  // returns. The copy still holds an item at each turn, so randomInt never gets 0.
  return items.flatMap(() => rest.splice(randomInt(rest.length), 1))
}

/**
 * Turns the word about its own centre, so x and y remain the point to click.
 */
const lettering = ({ word, x, y }: PlacedWord, index: number) =>
  `<text x="${x}" y="${y}" dy=".35em" fill="${INKS[index]}" transform="rotate(${randomInt(-28, 28)} ${x} ${y})">${word}</text>`

function picture(words: PlacedWord[]): string {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 330 155" width="330" height="155">
    <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#bfe6f5"/><stop offset=".7" stop-color="#fdf3d3"/></linearGradient>
    <path d="M0 0h330v155H0z" fill="url(#sky)"/>
    <circle cx="${randomInt(40, 290)}" cy="44" r="22" fill="#ffd977"/>
    <path d="M0 78q45-44 100-12t110-8 120 4v93H0z" fill="#b5dcc3"/>
    <path d="M0 104q80-42 170-8t160-14v73H0z" fill="#93cf9b"/>
    <path d="M0 122q110-20 190 4t140-12v41H0z" fill="#e3d583"/>
    <path d="M0 137q110-20 190 3t140-10M0 151q110-20 190 2t140-8" fill="none" stroke="#cdb95d" stroke-width="2"/>
    <g font-family="serif" font-size="30" font-weight="700" text-anchor="middle" stroke="#fff" stroke-width="3"
      paint-order="stroke">${words.map(lettering).join('')}</g>
  </svg>`
  return inlinePicture(svg)
}

/**
 * Clicks are compared by position in the list, so the order counts and a missing point fails. A
 * click 15 and 18 units off is 23.4 away and passes; 20 and 20 off gives 28.3 and fails.
 */
const solves = (answer: CaptchaPoint[], points: CaptchaPoint[]) =>
  answer.every(({ x, y }, index) => {
    const point = points[index]
    return point && Math.hypot(point.x - x, point.y - y) <= REACH
  })

export const captchaRoutes = [
  get<typeof getCaptcha>('ajcaptcha', ({ shop }) => {
    // Columns start 62 apart and shift by 0 to 11, so neighbouring centres stay at least 51 apart.
    // That exceeds twice REACH, so no click can count for two words.
    const placed = shuffled(WORDS)
      .slice(0, INKS.length)
      .map((word, column) => ({ word, x: 32 + column * 62 + randomInt(12), y: randomInt(40, 128) }))
    // Shuffles again so the asked order does not follow the columns. The words are returned in
    // this same order, which solves expects.
    const asked = shuffled(placed).slice(0, ASKED)
    const token = randomUUID()
    captchas(shop).answers.set(token, asked)
    return { token, image: picture(placed), words: asked.map(({ word }) => word) }
  }),

  post<typeof checkCaptcha>('ajcheck', (call) => {
    const { token, points } = call.input<CaptchaAnswer>()
    const { answers, proofs } = captchas(call.shop)
    const answer = answers.get(token)
    // Removed before the check, so a token allows one attempt, right or wrong; a repeat finds no
    // answer and is refused.
    answers.delete(token)
    if (!answer || !solves(answer, points)) refuse('验证失败，请重试')
    const captchaVerification = randomUUID()
    proofs.add(captchaVerification)
    return { captchaVerification }
  }),
]
