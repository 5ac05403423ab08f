const PAGE_SIZE = 21
/** The sprite is a square grid that holds the codes row by row. */
const SPRITE_COLUMNS = 10

/** "em-tlj-1", then "em-tlj-3" to "em-tlj-96": there is no number 2. */
const CODES = Array.from({ length: 95 }, (_, index) => `em-tlj-${index ? index + 2 : 1}`)

export const EMOJI_PAGES = Array.from({ length: Math.ceil(CODES.length / PAGE_SIZE) }, (_, page) =>
  CODES.slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE),
)

/** The `class` of an emoji inside markup. */
export const EMOJI_CLASS = /^em em-tlj-\d+$/

const WRITTEN_CODE = /(\[em-tlj-\d+\])/g
const READY_EMOJI = /<(img|span|i)\b[^<>]*\bclass=["']em (em-tlj-\d+)["'][^<>]*>(?:<\/\1>)?/gi

/** The `background-position` of a code's cell. */
export function spritePosition(code: string): string {
  const index = CODES.indexOf(code)
  const cell = [index % SPRITE_COLUMNS, Math.floor(index / SPRITE_COLUMNS)]
  return cell.map((place) => `${((place * 100) / (SPRITE_COLUMNS - 1)).toFixed(2)}%`).join(' ')
}

/** Cuts a text into plain runs and known emoji; an unknown code stays text. */
export function splitEmoji(text: string): { text: string; code?: string }[] {
  const runs = text.split(WRITTEN_CODE).filter(Boolean)
  return runs.map((run) => ({ text: run, code: CODES.find((code) => run === `[${code}]`) }))
}

const emojiTag = (code: string) =>
  `<span class="em ${code}" role="img" aria-label="表情" style="background-position:${spritePosition(code)}"></span>`

/** Points the emoji that come ready in an agent's markup at their cells. The result is still unclean. */
export const placeReadyEmoji = (markup: string): string =>
  markup.replace(READY_EMOJI, (tag, _name, code) => (CODES.includes(code) ? emojiTag(code) : tag))

export const codesToMarkup = (markup: string): string =>
  splitEmoji(markup)
    .map(({ text, code }) => (code ? emojiTag(code) : text))
    .join('')
