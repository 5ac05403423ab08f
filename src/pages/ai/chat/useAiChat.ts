/*
 * Builds the state of the generation page and shares it with the components inside through an
 * injection. Loading the agents sets the wallet and the agent, the agent decides the form, and
 * only then are the history and, for an image, the invite code fetched. Either button passes
 * through one write: ask about the charge if needed, check the level and the draft, build the
 * prompt, and send it as content or video. The wallet ref is shared with useGeneration, which
 * updates it after a charge.
 */
import { createInjectionState } from '@vueuse/core'
import { computed, reactive, ref, shallowRef } from 'vue'
import { getAiAgents, getAiRecords, type AiAgent } from '@/api/ai'
import { recordOrNull, recordsOf } from '@/api/client/reply'
import { getMyInviteCode } from '@/api/partners/distribution'
import { goUpgrade, levelTooLow, type KnownWallet } from '@/features/ai/wallet'
import { usePageQuery } from '@/composables/usePageQuery'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { showModal } from '@/platform/feedback'
import { usePage } from '@/platform/navigation'
import { useWindowTitle } from '@/platform/windowTitle'
import { BACK, Tips, toastFailure, useTipAndLeave } from '@/services/tips'
import { shortMoney } from '@/utils/money'
import { toNumber } from '@/utils/values'
import { blankDraft, FORMS } from './forms'
import { buildPrompt, formKind, missing } from './prompt'
import { useGeneration } from './useGeneration'
import { usePhoto } from './usePhoto'

/**
 * Both loads wait for the agent: the history needs the form's ability, and the invite code is
 * fetched only for an image.
 */
const ON_DEMAND = { immediate: false, silent: true }

/**
 * Without a balance the question leaves it out. A balance that is not a number is shown as it
 * stands.
 */
function chargeWarning(wallet: KnownWallet) {
  const balance = wallet?.ai_balance ?? ''
  if (balance === '') return '再次生成将再扣一次算力，确定继续？'
  const figure = Number.isNaN(toNumber(balance, NaN)) ? balance : shortMoney(balance)
  return `再次生成将再扣一次算力\n当前余额 ${figure}，确定继续？`
}

function createChat() {
  const wantedId = usePageQuery().integer('id')
  const page = usePage()
  const tipAndLeave = useTipAndLeave()
  const agent = shallowRef<AiAgent>()
  const wallet = ref<KnownWallet>()
  const draft = reactive(blankDraft())
  const kind = computed(() => formKind(agent.value))
  const form = computed(() => FORMS[kind.value])

  const loadHistory = async () =>
    recordsOf((await getAiRecords({ page: 1, limit: 3, ability: form.value.ability })).data?.list)
  const loadInvite = async () => recordOrNull((await getMyInviteCode()).data)
  const history = useResource(loadHistory, ON_DEMAND)
  const invitation = useResource(loadInvite, ON_DEMAND)

  const { result, version, sending, createContent, createVideo } = useGeneration(wallet, history.reload)
  const photo = usePhoto({
    // Passed as functions because the agent is unknown until the list has loaded, and sending
    // changes with each request.
    isOpen: () => toNumber(agent.value?.allow_image) === 1,
    isSending: () => sending.value,
  })
  const busy = computed(() => sending.value || photo.uploading)

  useWindowTitle(() => agent.value && (agent.value.name || 'AI 工具'))
  const agents = useResource(getAiAgents, {
    onError: (rejection) => toastFailure(rejection, '加载失败'),
    onLoaded({ data }) {
      wallet.value = recordOrNull(data?.wallet)
      // NaN equals nothing, so an agent without a usable id never matches. If a later load no
      // longer lists the agent, the one already open stays.
      agent.value = recordsOf(data?.agents).find(({ id }) => toNumber(id, NaN) === wantedId) ?? agent.value
      if (!agent.value) return tipAndLeave('该智能体已下架或你的等级暂不可用', BACK)
      // The request reads the ability of the current form, so it has to start after the agent is
      // set.
      void history.reload()
      if (kind.value === 'image') void invitation.reload()
    },
  })

  async function offerUpgrade() {
    const content = wallet.value?.deny_msg || '当前等级暂不可使用 AI 算力'
    if (await showModal({ title: '等级不足', content, confirmText: '去升级', cancelText: '再想想' }))
      goUpgrade(wallet.value)
  }

  function send() {
    // Level first, then the first gap in the draft. In both cases no request is sent.
    if (levelTooLow(wallet.value)) return offerUpgrade()
    const lack = missing(kind.value, draft, photo)
    if (lack) return Tips(lack)
    const request = { agent_id: toNumber(agent.value?.id), content: buildPrompt(kind.value, draft, photo) }
    const picture = photo.address || undefined
    return kind.value === 'video'
      ? createVideo({ ...request, duration: draft.duration, first_frame: picture })
      : createContent({ ...request, image_url: picture })
  }

  const confirmCharge = () =>
    showModal({
      title: '重新生成',
      content: chargeWarning(wallet.value),
      confirmText: '继续生成',
      cancelText: '再想想',
    })

  /** An earlier generation may be charged unseen, so the next one asks first, whichever button starts it. */
  let inDoubt = false

  // One lock for both buttons, held through the dialog and the request: each generation costs points. It can
  // take a minute, so the page stays open to reading, and the result's card shows what runs.
  const run = useWrite(
    async (askFirst: boolean) => {
      // Busy is tested before the dialog, so a press during an upload or a request ends without a
      // question. Declining the dialog leaves inDoubt as it was.
      if (busy.value || ((askFirst || inDoubt) && !(await confirmCharge()))) return
      // Cleared before sending, so that onUnclear can set it again if this attempt also ends
      // without a clear outcome.
      inDoubt = false
      await send()
    },
    {
      needs: agents,
      loading: '',
      record: `ai/${wantedId}`,
      onUnclear: () => (inDoubt = true),
      // The result's card says why it failed, and where it may be found all the same.
      onError: (rejection) => page.isOnTop || void Tips(result.value?.content || rejection),
    },
  )

  // reactive unwraps the refs, so users of the chat read chat.result or chat.kind without .value.
  return reactive({
    ...{ kind, form, draft, photo, wallet, history, invitation, result, version, sending },
    // Without an answer, the lock outlasts the request.
    busy: computed(() => busy.value || run.busy),
    generate: () => run(false),
    // Asks about the charge each time, whereas generate asks only after an unclear attempt.
    regenerate: () => run(true),
  })
}

/**
 * createChat runs where provideAiChat is called, and the components below share that one instance.
 */
const [provideAiChat, injectAiChat] = createInjectionState(createChat)

export { provideAiChat }

/** The generation page's state, for its cards. */
export function useAiChat() {
  const chat = injectAiChat()
  // The injection is undefined when no component above has called provideAiChat. Throwing here
  // names the cause, instead of a later failure on a missing property.
  if (!chat) throw new Error('useAiChat needs the generation page around it')
  return chat
}
