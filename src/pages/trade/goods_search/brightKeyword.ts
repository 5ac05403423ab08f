export interface NameSegment {
  text: string
  marked: boolean
}

/** Cuts a name at every match of the keyword, which is taken literally and in any letter case. */
export function brightKeyword(name: string, keyword: string): NameSegment[] {
  const literal = keyword.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const parts = literal ? name.split(new RegExp(`(${literal})`, 'i')) : [name]
  return parts.map((text, index) => ({ text, marked: index % 2 === 1 })).filter(({ text }) => text)
}
