import { until } from '@vueuse/core'
import { reactive } from 'vue'
import { recordOrNull } from '@/api/client/reply'
import type { Id } from '@/api/client/types'
import { paySalonSignup, signUpForSalon, type SalonEvent, type SalonSignupReply } from '@/api/marketing/salon'
import { ownSignup } from '@/features/salon/salonEvents'
import { entryCodeUrl, MY_SIGNUPS } from '@/features/salon/salonPages'
import { useSalonEvent } from '@/features/salon/useSalonEvent'
import { onSignOn } from '@/composables/onSignOn'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { withLoading } from '@/platform/feedback'
import { pageStack, replacePage, usePage, type PageUrl } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { ensureLogin } from '@/services/login'
import { Tips, toastFailure } from '@/services/tips'
import { useAppStore } from '@/store'
import { errorText } from '@/utils/errorText'
import { compareMoney, isPositive } from '@/utils/money'
import { isMobile } from '@/utils/validators'
import { isOn } from '@/utils/values'
import { closedReason, feeFor } from './signupRules'

export type SignupForm = ReturnType<typeof blankForm>

/** What the user is told of a sign-up that has been made, for how many ms, and where they go then. */
interface Outcome {
  message: string
  next: PageUrl
  delay?: number
}

const blankForm = () => ({
  name: '',
  phone: '',
  company: '',
  companions: '',
  people_num: 1,
  remark: '',
  agreed: false,
})

async function doPay(signupId: Id): Promise<Outcome> {
  try {
    await withLoading('支付中', paySalonSignup(signupId))
    return { message: '支付成功，核销码已生成', next: entryCodeUrl(signupId) }
  } catch (rejection) {
    return {
      message: errorText(rejection, '支付失败，可在我的报名中继续支付'),
      next: MY_SIGNUPS,
      delay: 1200,
    }
  }
}

/** `shown` is the fee that the user agreed to. */
async function settle(
  { id, need_pay, pay_price, need_audit }: SalonSignupReply,
  shown: string,
): Promise<Outcome> {
  if (isOn(need_pay) && compareMoney(pay_price, shown) > 0) {
    const message = `报名费为 ￥${pay_price}，请在我的报名中确认并支付`
    return { message, next: MY_SIGNUPS, delay: 1200 }
  }
  if (isOn(need_pay) && isPositive(pay_price)) return doPay(id ?? 0)
  if (isOn(need_audit)) return { message: '报名已提交，请等待审核', next: MY_SIGNUPS }
  return { message: '报名成功', next: entryCodeUrl(id) }
}

const SIGNED_UP = '您已报名该活动'

function warnOfRefusal(event: SalonEvent) {
  const warning = ownSignup(event) ? SIGNED_UP : closedReason(event)
  if (warning) void Tips(warning)
}

export function useSignup() {
  const app = useAppStore()
  const page = usePage()
  const timers = useTimers()
  const { id, info: salon } = useSalonEvent(onEvent)
  const form = reactive(blankForm())
  /** A sign-up got no answer, so its fee may still have to be paid. */
  let inDoubt = false

  async function fillPhone() {
    const user = await app.USERINFO(true)
    form.phone ||= String(user?.phone || '')
  }
  if (id && app.isLogin) void fillPhone()
  onSignOn(fillPhone)

  /** The form must not be sent again, so a page that is covered meanwhile leaves when it shows next. */
  async function leave({ message, next, delay = 800 }: Outcome) {
    void Tips(message)
    await timers.wait(delay)
    await until(() => page.shown.value || !pageStack.value.includes(page)).toBe(true)
    if (page.isOnTop) replacePage(next)
  }

  function onEvent(event: SalonEvent) {
    if (inDoubt && ownSignup(event)) void leave({ message: SIGNED_UP, next: MY_SIGNUPS, delay: 1200 })
    else warnOfRefusal(event)
  }

  async function register(event: SalonEvent) {
    if (!ensureLogin()) return
    const body = {
      name: form.name.trim(),
      phone: form.phone.trim(),
      company: form.company.trim(),
      id_card: '',
      companions: form.companions.trim(),
      people_num: form.people_num,
      remark: form.remark.trim(),
    }
    const closed = closedReason(event) && (ownSignup(event) ? SIGNED_UP : closedReason(event))
    const isValid = passes(
      [body.name, '请输入报名人姓名'],
      [isMobile(body.phone), '请输入正确的手机号'],
      [body.company, '请填写单位 / 门店'],
      [form.agreed, '请先阅读并同意报名须知与退改规则'],
      [!closed, closed],
    )
    if (!isValid) return
    const shown = feeFor(event, body.people_num)
    const { data } = await signUpForSalon(id, body)
    inDoubt = false
    await leave(await settle(recordOrNull(data) ?? {}, shown))
  }

  const submit = useWrite(register, {
    needs: salon,
    loading: '提交中',
    record: `salon/${id}`,
    onUnclear: () => (inDoubt = true),
    onError(rejection) {
      toastFailure(rejection, '报名失败')
      if (inDoubt) void salon.reload()
    },
  })
  return { salon, form, submit }
}
