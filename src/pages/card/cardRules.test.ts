/*
 * Checks the player's height for a box 330 px wide.
 */
import { expect, it } from 'vitest'
import { playerHeight } from './cardRules'

// 330 × 1080 / 1920 gives 186. The tall video's 880 is capped at 0.8 × 812, or 560 without a
// window height.
it.each([
  [1920, 1080, 812, 186],
  [720, 1920, 812, 650],
  [720, 1920, 0, 560],
  [0, 0, 812, 0],
])('fits a video of %i by %i into a window of %i px', (videoWidth, videoHeight, windowHeight, height) => {
  expect(playerHeight({ videoWidth, videoHeight }, 330, windowHeight)).toBe(height)
})
