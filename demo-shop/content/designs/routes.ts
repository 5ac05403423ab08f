import { createHash } from 'node:crypto'
import type { getDiyPage, getDiyVersion, getOfficialDesignId } from '@/api/content/diy'
import type { Call } from '../../core/call'
import { get } from '../../core/routes'
import { DESIGN } from './ids'
import { designs } from './state'

/** The version follows from the content, so that any change to a design reaches the apps that stored it. */
function versionedDesign(call: Call) {
  const design = designs(call.shop).get(call.number('id'))
  const digest = createHash('sha256').update(JSON.stringify(design ?? []))
  return { design, version: digest.digest('hex').slice(0, 13) }
}

export const designRoutes = [
  get<typeof getDiyPage>('diy/get_diy/:id', (call) => {
    const { design, version } = versionedDesign(call)
    return design ? { ...design, version } : []
  }),

  get<typeof getDiyVersion>('diy/diy_version/:id', (call) => ({ version: versionedDesign(call).version })),

  get<typeof getOfficialDesignId>('diy/official', () => ({ id: DESIGN.official })),
]
