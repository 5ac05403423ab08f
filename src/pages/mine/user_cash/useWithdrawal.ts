/*
 * Runs the withdrawal page: it loads the user's record and the withdrawal terms, keeps the entries
 * of the four methods and sends the request for the chosen tab. The first account to arrive picks
 * the tab and fills in the last payee. subCash turns the entries into a body and its checks, and
 * passes the body to send only when the checks hold and no withdrawal is running or done. After a
 * success send leaves for the balance page or the status page, depending on the method.
 */
import { computed, reactive, ref, watch } from 'vue'
import { getUserInfo } from '@/api/account/user'
import { recordOf } from '@/api/client/reply'
import {
  getExtractBank,
  submitExtractCash,
  type ExtractRequest,
  type ExtractType,
} from '@/api/wallet/withdrawal'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { useWrite } from '@/composables/useWrite'
import { passes } from '@/services/checks'
import { hintIfUnanswered, useTipAndLeave } from '@/services/tips'
import { listOf, toNumber } from '@/utils/values'
import { cashRequest, enabledMethods, type CashEntries } from './cashRules'

const PAUSE_AFTER_FAILURE = 1500
const PAYEE_FIELDS = ['cardholder', 'bank_code', 'wechat_account', 'alipay_name', 'alipay_account'] as const

async function loadAccount() {
  // The two requests run side by side, and one failure rejects the whole load, so an account never
  // holds only half of its figures.
  const [user, info] = await Promise.all([getUserInfo().then(recordOf), getExtractBank().then(recordOf)])
  return {
    user,
    lastPayee: info,
    banks: listOf(info.extractBank),
    minPrice: info.minPrice || 0,
    withdraw_fee: info.withdraw_fee || '0',
    needsWeChatAccount: toNumber(info.extract_wechat_type) === 0,
  }
}

export type CashAccount = Awaited<ReturnType<typeof loadAccount>>

export function useWithdrawal() {
  const tipAndLeave = useTipAndLeave()
  const timers = useTimers()

  const currentTab = ref<ExtractType>('bank')
  const entries = reactive<CashEntries>({
    ...{ cardholder: '', bank_code: '', bankname: '' },
    ...{ wechat_account: '', alipay_name: '', alipay_account: '' },
    amounts: { bank: '', balance: '', weixin: '', alipay: '' },
    codes: { weixin: [], alipay: [] },
  })
  /** One visit makes one withdrawal: the figures on the page are out of date after it. */
  const isSent = ref(false)

  const account = useResource(loadAccount, { silent: true })
  // A later load renews the figures and keeps what was typed.
  watch(
    () => account.data,
    (loaded) => {
      // The first enabled method in the order of METHODS opens, and the bank tab when none is
      // enabled.
      currentTab.value = enabledMethods(loaded?.user)[0]?.value ?? 'bank'
      // Only the fields in PAYEE_FIELDS are carried over from the last withdrawal. The bank name,
      // the amounts and the payment codes start empty.
      for (const field of PAYEE_FIELDS) entries[field] = String(loaded?.lastPayee[field] ?? '')
    },
    { once: true, flush: 'sync' },
  )
  const navList = computed(() => enabledMethods(account.data?.user))

  const send = useWrite(
    async (body: ExtractRequest) => {
      const { msg } = await submitExtractCash(body)
      // Set before the tip is awaited, so maySend is already false while the toast shows and stays
      // false once send is no longer busy.
      isSent.value = true
      await tipAndLeave(
        { title: msg, icon: 'success' },
        body.extract_type === 'balance' ? '/pages/mine/user_money/index' : '/pages/mine/user_cash/status',
      )
    },
    {
      needs: account,
      record: 'withdrawal',
      // An empty amount fails the checks of cashRequest, so the same sum cannot go out again until
      // it has been typed anew.
      onUnclear: () => (entries.amounts[currentTab.value] = ''),
      onError(rejection) {
        hintIfUnanswered('申请可能已提交，请先查看提现记录')(rejection)
        return timers.wait(PAUSE_AFTER_FAILURE)
      },
    },
  )
  const maySend = computed(() => !send.busy && !isSent.value)

  function subCash() {
    // The minimum amount and the need for a WeChat account come from the loaded account, so
    // nothing can be checked without it.
    if (!account.data) return
    const { body, checks } = cashRequest(currentTab.value, entries, account.data)
    if (passes(...checks) && maySend.value) void send(body)
  }

  return { account, navList, currentTab, entries, maySend, subCash }
}
