import type { Id } from './types'

/** Stands for a path with a refused value; the request client sends nothing for it. */
export const REFUSED_PATH = '\0'

/** "." or "..", alone or between slashes. Many a server decodes a path first and then follows its dots. */
const DOT_SEGMENT = /(^|[/\\])\.\.?([/\\]|$)/

/**
 * Builds an API path in which each value is one encoded segment: path`order/detail/${id}`.
 * Ids often come from links and some GET calls delete things, so a value that could lead elsewhere is refused.
 */
export function path(texts: TemplateStringsArray, ...values: Id[]): string {
  if (values.some((value) => DOT_SEGMENT.test(String(value)))) return REFUSED_PATH
  return String.raw({ raw: texts }, ...values.map((value) => encodeURIComponent(value)))
}
