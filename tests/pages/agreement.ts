import type { PageCase } from '../support/pages'

export default [
  { name: 'agreement', url: '/pages/mine/privacy/index?type=privacy', shows: /个人信息/ },
] satisfies PageCase[]
