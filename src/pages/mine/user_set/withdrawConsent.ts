import { showModal } from '@/platform/feedback'
import { restartApp } from '@/platform/lifecycle'
import { refusePrivacy } from '@/services/consent'
import { Tips } from '@/services/tips'

const RESTART_DELAY = 700

/** Asks first. The restart happens even if the page is left meanwhile, and meets the consent step again. */
export async function withdrawConsent(): Promise<void> {
  const confirmed = await showModal({
    title: '撤回隐私授权',
    content: '撤回后需重新阅读并同意《用户协议》与《隐私政策》才能继续使用本应用，是否继续？',
    confirmText: '撤回',
    confirmColor: '#E93323',
  })
  if (!confirmed) return
  refusePrivacy()
  Tips('已撤回，正在重启')
  setTimeout(restartApp, RESTART_DELAY)
}
