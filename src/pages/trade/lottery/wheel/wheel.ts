import { recordOrNull } from '@/api/client/reply'
import type { DrawLine } from '@/api/marketing/lottery'

const FULL_TURN = 360
const TURNS = 8
const USUAL_SECTORS = 8

/** One sector for each prize; eight while there are none to show. */
export const sectorAngle = (prizeCount: number) => FULL_TURN / (prizeCount || USUAL_SECTORS)

/** The middle of a sector, in degrees clockwise from twelve o'clock. */
export const centreOf = (sector: number, prizeCount: number) => (sector + 0.5) * sectorAngle(prizeCount)

/** The rotation, several turns on, that brings a sector under the pointer. */
export const rotationTo = (rotateAngle: number, sector: number, prizeCount: number) =>
  rotateAngle - (rotateAngle % FULL_TURN) + TURNS * FULL_TURN - centreOf(sector, prizeCount)

export const shortName = (name: string | null | undefined) => [...String(name ?? '')].slice(0, 5).join('')

export const winnerOf = ({ user }: DrawLine) => recordOrNull(user)?.nickname || '****'

export const prizeNameOf = ({ prize }: DrawLine) => recordOrNull(prize)?.name
