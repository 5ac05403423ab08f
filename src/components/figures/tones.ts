/**
 * What a tag's colour says. `theme` and `price` follow the shop's theme, so in a red one they can't mean
 * success. `ended` is for what failed, was refused or was called off.
 */
export type Tone = 'theme' | 'price' | 'success' | 'warning' | 'ended' | 'info' | 'neutral'
