/** The ids of the shop's designs. */
export const DESIGN = { home: 0, gallery: 5, breakfast: 6, official: 18, levelUpgrade: 20 }
