/*
 * Opens the app with an inline script put into its document, then appends five pieces of markup
 * and matches the violation the browser reports for each with the directive expected.
 */
import { expect, test } from '../../support/test'

test('the policy refuses injected script, objects and a base, and spares the shell’s bridge', async ({
  app,
  page,
  shop,
}) => {
  await page.route(
    (url) => url.pathname === '/',
    async (route) => {
      const response = await route.fetch()
      const bridge = '<script>document.documentElement.id = "bridged"</script>'
      await route.fulfill({ response, body: (await response.text()).replace('<head>', `<head>${bridge}`) })
    },
  )
  await app.open()
  await expect(page.locator('html')).toHaveId('bridged')

  const attacks = [
    ['script-src-elem', '<script>document.title = "attacked"</script>'],
    ['script-src-elem', `<script src="${shop.url('/uploads/attach/1')}"></script>`],
    ['script-src-attr', '<img src="data:," onerror="document.title = `attacked`">'],
    ['object-src', '<object data="/static/images/qk_logo.png" type="text/html"></object>'],
    ['base-uri', `<base href="${shop.url('/')}">`],
  ] as const
  for (const [directive, markup] of attacks) {
    const refusal = page.evaluate(
      (html) =>
        new Promise((resolve) => {
          // The listener is added before the markup, or the violation could fire unheard. Markup
          // that is let through leaves the promise pending, and the test times out.
          addEventListener('securitypolicyviolation', (event) => resolve(event.effectiveDirective), {
            once: true,
          })
          // Scripts parsed by createContextualFragment run once inserted, which those set through
          // innerHTML do not.
          document.body.append(document.createRange().createContextualFragment(html))
        }),
      markup,
    )
    expect(await refusal).toBe(directive)
  }
  await expect(page).not.toHaveTitle('attacked')
})
