/**
 * Purchase reports: a store's orders with the store above it. Their money is transferred off the
 * platform and confirmed level by level. Amounts may hold "," between the thousands.
 */
export * from './collect'
export * from './figures'
export * from './flow'
export * from './orders'
export * from './purchase'
export * from './zone'
