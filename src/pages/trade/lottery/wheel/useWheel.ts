import { computed, reactive, ref } from 'vue'
import { recordOf, recordOrNull, recordsOf } from '@/api/client/reply'
import { getLotteryInfo, type LotteryPrize } from '@/api/marketing/lottery'
import { useDraw } from '@/features/lottery/useDraw'
import { onSignOn } from '@/composables/onSignOn'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { useTimers } from '@/composables/useTimers'
import { withLoading } from '@/platform/feedback'
import { sameId } from '@/utils/values'
import { rotationTo } from './wheel'

const WHEEL_TYPE = '1'
/** The spin takes five seconds; the wheel then rests for a moment. */
const RESULT_DELAY = 5500

export function useWheel() {
  const timers = useTimers()
  const rotateAngle = ref(0)
  const alData = ref<LotteryPrize>()
  const aleartStatus = ref(false)

  const info = useResource(() => withLoading('获取抽奖信息', getLotteryInfo(WHEEL_TYPE).then(recordOf)))
  onSignOn(info.reload)

  const lottery = computed(() => recordOrNull(info.data?.lottery))
  const prizeList = computed(() => recordsOf(lottery.value?.prize))

  const draw = useDraw({ needs: info })

  async function drawAndSpin() {
    if (aleartStatus.value) return
    const drawn = await draw({ id: lottery.value?.id ?? 0, type: WHEEL_TYPE })
    if (!drawn) return
    const winingIndex = prizeList.value.findIndex(({ id }) => sameId(id, drawn.id))
    if (winingIndex >= 0) {
      rotateAngle.value = rotationTo(rotateAngle.value, winingIndex, prizeList.value.length)
      await timers.wait(RESULT_DELAY)
    }
    alData.value = drawn
    aleartStatus.value = true
  }

  function closeLottery() {
    aleartStatus.value = false
    void info.reload()
  }

  return reactive({
    prizeList,
    rotateAngle,
    lottery_num: computed(() => info.data?.lottery_num ?? 0),
    userList: computed(() => recordsOf(info.data?.all_record)),
    myList: computed(() => recordsOf(info.data?.user_record)),
    htmlData: computed(() => lottery.value?.content),
    getWiningIndex: useAction(drawAndSpin),
    popup: computed(() => ({
      aleartStatus: aleartStatus.value,
      aleartType: 2,
      alData: alData.value,
      onClose: closeLottery,
    })),
  })
}
