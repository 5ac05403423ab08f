import { computed, ref, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { usePage } from '@/platform/navigation'
import { twoDigits } from '@/utils/texts'
import { toNumber, type Numeric } from '@/utils/values'

interface CountdownOptions {
  /** False puts all hours into `hour`. */
  isDay?: MaybeRefOrGetter<boolean>
  /** Called once for each end time; at once for one that is already past. */
  onEnd?: () => void
}

/**
 * Counts down to a time in Unix seconds. It rests while its page is covered, and reads the clock
 * at each tick, so nothing is lost meanwhile: an end that has passed is reported on the return.
 */
export function useCountdown(
  endTime: MaybeRefOrGetter<Numeric | null | undefined>,
  { isDay = true, onEnd }: CountdownOptions = {},
) {
  const remaining = ref(0)
  let reportedEnd: number | undefined

  watch(
    [() => toNumber(toValue(endTime)), usePage().shown],
    ([end, shown], _, onCleanup) => {
      if (end === reportedEnd) return
      reportedEnd = undefined
      const ticker = shown ? setInterval(tick, 1000) : undefined
      onCleanup(() => clearInterval(ticker))
      tick()

      function tick() {
        remaining.value = Math.max(0, Math.floor(end) - Math.floor(Date.now() / 1000))
        if (remaining.value || !shown) return
        clearInterval(ticker)
        reportedEnd = end
        onEnd?.()
      }
    },
    { immediate: true },
  )

  const fields = computed(() => {
    const seconds = remaining.value
    const day = toValue(isDay) ? Math.floor(seconds / 86400) : 0
    return {
      day: seconds ? String(day) : '00',
      hour: twoDigits(Math.floor(seconds / 3600) - day * 24),
      minute: twoDigits(Math.floor(seconds / 60) % 60),
      second: twoDigits(seconds % 60),
    }
  })

  return { remaining, fields }
}
