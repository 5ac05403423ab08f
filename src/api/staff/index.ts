export * from './byMode'
export * from './common'
export type * from './types'
