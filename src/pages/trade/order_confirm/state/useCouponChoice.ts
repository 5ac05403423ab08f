import { computed, reactive, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import type { ApiResponse, Id } from '@/api/client/types'
import type { Coupon } from '@/api/marketing/coupon'
import type { CheckoutParams } from '@/features/checkout/checkoutQuery'
import { useLatest } from '@/composables/useLatest'
import { withLoading } from '@/platform/feedback'
import { sameId } from '@/utils/values'
import type { PreviewMode } from './usePreview'
import type { ReportCheck } from './useReportCheck'

const NO_CHOICE = '请选择'

interface CouponChoiceOptions {
  report: ReportCheck
  /** The order takes coupons. */
  isOffered(): boolean
  fetchList(): Promise<ApiResponse<Coupon[]>>
  onChange(): void
}

const hasId = (id: Id) => (coupon: Coupon) => sameId(coupon.id, id)

/** The coupons that fit the order, and the one that is applied. */
export function useCouponChoice(
  params: CheckoutParams,
  { report, isOffered, fetchList, onChange }: CouponChoiceOptions,
) {
  const latest = useLatest()
  const list = ref<Coupon[]>([])
  const isOpen = ref(false)
  const couponId = ref<Id>(params.noCoupon ? 0 : params.couponId)
  const couponTitle = ref(params.couponTitle)
  /** The next list to arrive decides on the coupon, even if it overtakes the one that was asked for that. */
  const choosing = ref(false)
  /** The link's coupon, set aside while the report check is out. */
  let awaitedId = params.couponId

  const isApplied = (item: Coupon) => hasId(couponId.value)(item)

  /** The chooser's model. */
  const coupon = computed(() => ({
    coupon: isOpen.value,
    list: list.value.map((item) => ({ ...item, is_use: Number(isApplied(item)) })),
  }))

  function apply(chosen: Coupon | undefined) {
    const affectsPrice = chosen || couponId.value
    choosing.value = false
    couponId.value = chosen?.id ?? 0
    couponTitle.value = chosen ? (chosen.title ?? chosen.coupon_title ?? '') : NO_CHOICE
    if (affectsPrice) onChange()
  }

  function chooseAutomatically() {
    const offered = report.allowsDeductions && isOffered() ? list.value : []
    apply(offered.find(hasId(couponId.value || awaitedId)) ?? offered[0])
    if (report.reportJudgeDone) awaitedId = 0
  }

  function getCouponList(mode: PreviewMode = 'full') {
    if (mode === 'full' && !params.noCoupon) choosing.value = true
    latest
      .run(fetchList(), ({ data }) => {
        list.value = recordsOf(data)
        if (choosing.value || !isOffered()) chooseAutomatically()
      })
      .catch(stopChoosing)
  }

  /** The coupon stays as it is shown, whatever list is still on its way. */
  const stopChoosing = () => (choosing.value = false)

  /** Previews once more after a failure. No preview succeeds with a coupon that was used elsewhere meanwhile. */
  function retry() {
    if (!couponId.value) return onChange()
    const refreshed = latest.run(fetchList(), ({ data }) => {
      list.value = recordsOf(data)
      if (list.value.some(isApplied)) onChange()
      else apply(undefined)
    })
    withLoading('加载中', refreshed).catch(onChange)
  }

  const couponTap = () => (isOpen.value = true)
  const ChangCouponsClone = () => (isOpen.value = false)

  /** A tap on the applied coupon drops it. */
  function ChangCoupons(index: number) {
    const tapped = list.value[index]
    if (tapped && isOpen.value) apply(isApplied(tapped) ? undefined : tapped)
    ChangCouponsClone()
  }

  return reactive({
    coupon,
    couponId,
    couponTitle,
    choosing,
    stopChoosing,
    getCouponList,
    retry,
    couponTap,
    ChangCoupons,
    ChangCouponsClone,
  })
}
