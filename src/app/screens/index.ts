/**
 * Fetches a route's page through one of two tables of page files. (A page's file begins with a small letter,
 * the components beside it with a capital.) The bundler writes into a table every file that its pages need,
 * so the tables stay out of the app's own script, and a shopper never loads the staff's.
 */
export async function importScreen(path: string) {
  const table = await (path.startsWith('pages/merchant/') ? import('./staff') : import('./shop'))
  const load = table.default[`/src/${path}.vue`]
  if (!load) throw new Error(`${path} has no page file.`)
  return load()
}
