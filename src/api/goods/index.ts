export * from './calls'
export type * from './offers'
export type * from './product'
export * from './search'
