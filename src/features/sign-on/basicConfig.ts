import type { BasicConfig } from '@/api/site'
import { $Cache } from '@/utils/cache'
import { toNumber } from '@/utils/values'

/** The site settings that start-up stored. */
export const basicConfig = () => $Cache.get<Partial<BasicConfig>>('BASIC_CONFIG', true) ?? {}

/** How far back leaving the binding page goes: past the WeChat authorisation page too, where that is in use. */
export const bindingDepth = () => (toNumber(basicConfig().wechat_auth_switch) ? 2 : 1)
