import DOMPurify from 'dompurify'

interface HtmlOptions {
  /** Inline styles by tag name. They win over the markup's own. */
  tagStyle?: Readonly<Record<string, string>>
  /** The `class` attributes that may stay. Any other could borrow the app's own styles. */
  keepClass?: RegExp
  /** Completes the address of a picture or a video. */
  mediaUrl(address: string): string
}

/** Markup that can run nothing, ask for nothing and restyle nothing outside itself. */
export function cleanHtml(html: string, { tagStyle = {}, keepClass, mediaUrl }: HtmlOptions): string {
  const body = DOMPurify.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: [
      'style',
      'form',
      'input',
      'textarea',
      'select',
      'button',
      'dialog',
      'map',
      'area',
      'template',
    ],
    FORBID_ATTR: ['id', 'name', 'autoplay', 'popover'],
    ALLOW_DATA_ATTR: false,
    RETURN_DOM: true,
  }) as HTMLElement

  for (const element of Array.from(body.querySelectorAll<HTMLElement>('*'))) {
    if (!keepClass?.test(element.className)) element.removeAttribute('class')
    const style = tagStyle[element.localName]
    if (style) element.style.cssText = `${element.style.cssText} ${style}`
    if (/fixed|sticky/.test(element.style.position)) element.style.position = 'static'
    // A screen reader would read out the address of a picture that has no text.
    if (element.matches('img:not([alt])')) element.setAttribute('alt', '')
    if (element.matches('video, audio'))
      ['controls', 'playsinline'].forEach((flag) => element.setAttribute(flag, ''))
    for (const name of ['src', 'poster']) {
      const address = element.getAttribute(name)
      if (address) element.setAttribute(name, mediaUrl(address))
    }
  }
  return body.innerHTML
}
