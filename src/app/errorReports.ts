import type { App } from 'vue'
import { reportEvent } from '@/platform/analytics'
import { onUncaughtError, onUnhandledRejection } from '@/platform/lifecycle'
import { isPrivacyAgreed } from '@/services/consent'

function report(name: string, message: string): void {
  if (isPrivacyAgreed()) void reportEvent(name, { message })
}

function onError(error: unknown): void {
  console.error('[App] 未捕获异常:', error)
  const { message, errMsg } = Object(error) as { message?: string; errMsg?: string }
  report('js_error', message || errMsg || String(error))
}

function onRejection(reason: unknown): void {
  console.error('[App] 未处理 Promise 拒绝:', reason)
  report('promise_rejection', String(reason))
}

/** Logs whatever nothing else caught and, given consent, reports it. */
export function reportErrors(app: App): void {
  app.config.errorHandler = onError
  onUncaughtError(onError)
  onUnhandledRejection(onRejection)
}
