/*
 * One page case: the agreement page opened for its privacy text.
 */
import type { PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

export default [
  { name: 'agreement', url: `${ROUTES.agreement}?type=privacy`, shows: /个人信息/ },
] satisfies PageCase[]
