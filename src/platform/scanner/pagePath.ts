const PAGE_LINK = /^(?:https?:\/\/[^/?#]+(?:[^#]*#)?)?\/?(pages\/\S+)$/i

/** The page that a text names: bare, as a link's own path, or after a link's "#". */
export const pagePathIn = (text: string): string | undefined => PAGE_LINK.exec(text.trim())?.[1]
