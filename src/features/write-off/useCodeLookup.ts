import { ref } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import { verifyOrderCode, type VerifyAuth } from '@/api/staff/writeOff'
import { useAction } from '@/composables/useAction'
import { useTimers } from '@/composables/useTimers'
import { openPage, usePage } from '@/platform/navigation'
import { scanCode as openScanner } from '@/platform/scanner'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { errorText } from '@/utils/errorText'
import { entryCodeOf, workbenchCodeOf } from './scannedCode'
import { verifyCodeRouting, type LookupPlace } from './verifyCodeRouting'

/** How long "查询中" shows before the server is asked, in ms. */
const LOOKUP_DELAY = 800

function complaintAbout(code: string): string {
  if (!code) return '请输入核销码'
  return /^\d+$/.test(code) ? '' : '请输入正确的核销码'
}

/**
 * Looks up a typed or scanned verify code and opens the page that writes it off, one lookup at a time.
 * The entry page shows `tips`; the other places toast what is wrong.
 */
export function useCodeLookup(place: LookupPlace, auth: VerifyAuth) {
  const app = useAppStore()
  const page = usePage()
  const { wait } = useTimers()
  const verify_code = ref('')
  const tips = ref('')

  function complain(problem: unknown) {
    if (place === 'entry') tips.value = errorText(problem)
    else void Tips(problem)
  }

  async function lookUp() {
    const complaint = place !== 'workbench' && complaintAbout(verify_code.value)
    if (complaint) return complain(complaint)
    void Tips('查询中')
    await wait(LOOKUP_DELAY)
    if (!page.isOnTop) return

    const code = verify_code.value
    const reply = recordOrNull((await verifyOrderCode(code, auth)).data)
    const storeNum = place === 'entry' ? app.storeNum : 0
    // A link without `auth` would go on as the administrator's.
    const target = verifyCodeRouting({ ...reply, auth: reply?.auth ?? auth }, { place, code, storeNum })
    if (target && page.isOnTop) openPage(target)
  }

  async function scanAndLookUp() {
    tips.value = ''
    const scan = await openScanner().catch(() => null)
    if (!scan) return
    verify_code.value = place === 'entry' ? entryCodeOf(scan) : workbenchCodeOf(scan)
    await lookUp()
  }

  const oneAtATime = useAction((work: () => Promise<void>) => work(), {
    onError(rejection) {
      if (place !== 'delivery') verify_code.value = ''
      complain(rejection)
    },
  })

  return {
    verify_code,
    tips,
    /** Looks up what `verify_code` holds. */
    codeChange: () => oneAtATime(lookUp),
    scanCode: () => oneAtATime(scanAndLookUp),
  }
}
