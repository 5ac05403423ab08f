import { recordOf } from '@/api/client/reply'
import { drawLottery, PRIZE_TYPE, type LotteryPrize } from '@/api/marketing/lottery'
import type { Prerequisite } from '@/composables/useAction'
import { useWrite } from '@/composables/useWrite'
import { usePage } from '@/platform/navigation'
import { hintIfUnanswered, Tips } from '@/services/tips'
import { toNumber } from '@/utils/values'

type Draw = Parameters<typeof drawLottery>[0]

/** Spends a chance. Gives the prize, or nothing when the draw failed, which is toasted. `needs` shows the chances. */
export function useDraw({ needs }: { needs: Prerequisite }) {
  const page = usePage()
  let drawn: LotteryPrize | undefined

  const send = useWrite(
    async (draw: Draw) => {
      drawn = recordOf(await drawLottery(draw))
      if (page.isOnTop) return
      const hasWon = toNumber(drawn.type) > PRIZE_TYPE.nothing
      void Tips(hasWon ? `恭喜你获得${drawn.name}` : drawn.name)
    },
    {
      needs,
      loading: '抽奖中',
      record: ({ id }) => `lottery/${id}`,
      onError: hintIfUnanswered('可能已经抽奖，请先查看中奖记录'),
    },
  )

  return async (draw: Draw): Promise<LotteryPrize | undefined> => {
    drawn = undefined
    await send(draw)
    return drawn
  }
}
