/** The first segment of a call that exists once for the administrator and once for a store. */
export type StaffSide = 'admin' | 'store'

/** 1 for the platform administrator, 0 for store staff. */
export type StoreNum = 0 | 1
