import { readFileSync, writeFileSync } from 'node:fs'

/** What to find, and what to put in its place; "$&" stands for the text found. */
type Edit = [pattern: RegExp, replacement: string]

/** Edits a generated file. A pattern that finds nothing means that the template changed, and stops the run. */
export function editFile(file: string, edits: Edit[]): void {
  let text = readFileSync(file, 'utf8')
  for (const [pattern, replacement] of edits) {
    if (!text.match(pattern)) throw new Error(`${file} has nothing that matches ${pattern}.`)
    text = text.replace(pattern, replacement)
  }
  writeFileSync(file, text)
}
