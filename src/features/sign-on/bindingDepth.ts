import { basicConfig } from '@/services/basicConfig'
import { isOn } from '@/utils/values'

/** How far back leaving the binding page goes: past the WeChat authorisation page too, where that is in use. */
export const bindingDepth = () => (isOn(basicConfig().wechat_auth_switch) ? 2 : 1)
