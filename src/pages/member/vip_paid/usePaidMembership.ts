/*
 * Runs the sale of paid memberships. The loaded info becomes the viewer's standing, and from it
 * follow the card on display and the card to order. An order passes the consent, the choice of
 * card and the check for a late payment before it is created, and only then goes to the cashier.
 */
import { computed, ref, shallowRef, watch } from 'vue'
import { recordOf } from '@/api/client/reply'
import { createMemberCard } from '@/api/wallet/memberCentre'
import type { MemberCardType } from '@/api/wallet/membership'
import { notePurchase } from '@/features/membership/lastPurchase'
import { useMemberInfo } from '@/features/membership/useMemberInfo'
import { onSignOn } from '@/composables/onSignOn'
import { usePageQuery } from '@/composables/usePageQuery'
import { useWrite } from '@/composables/useWrite'
import { pageUrl, replacePage, usePage } from '@/platform/navigation'
import { passes } from '@/services/checks'
import { SYSTEM_ERROR } from '@/utils/errorText'
import { cardOfTier, membershipOf, payPrice } from './memberCards'
import { useLatePayment } from './useLatePayment'

export function usePaidMembership() {
  const page = usePage()
  const { all: query } = usePageQuery()
  // Kept as a tier name, because a reload brings new card objects among which the choice has to be
  // found again.
  let chosenTier = query.type
  const info = useMemberInfo('正在加载…')
  const latePayment = useLatePayment(info)
  const standing = computed(() => membershipOf(info.data))
  const svip = shallowRef<MemberCardType>()
  const isAgreement = ref(false)
  const displayCard = computed(() => (standing.value.isMember ? standing.value.myCard : svip.value))

  watch(standing, ({ paidCards }) => (svip.value = cardOfTier(paidCards, chosenTier)))
  // Upgrading is agreed to anew. A reload after an order without an answer keeps the tick.
  watch(
    () => standing.value.isMember,
    () => (isAgreement.value = false),
  )
  // A guest may turn out to hold a card already.
  onSignOn(() => {
    // The watcher above fires only when isMember changes, and another viewer may have the same
    // standing.
    isAgreement.value = false
    return info.reset()
  })

  /** Orders the selected card, or a holder's upgrade, and hands the order to the cashier. */
  const order = useWrite(
    async () => {
      const { isMember, upgradeCard } = standing.value
      if (!passes([isAgreement.value, isMember ? '请先勾选同意升级会员' : '请先勾选同意开通会员'])) return
      const card = isMember ? upgradeCard : svip.value
      // A holder for whom no card costs more has no upgrade, so there is nothing to order.
      if (isMember && !card?.id) return
      // Refuses while an earlier payment is still awaited; after that wait the buyer has to
      // confirm a second one.
      if (!(await latePayment.maySell())) return
      const { order_id } = recordOf(
        await createMemberCard({ member_type: card?.id, price: payPrice(card), money: card?.price }),
      )
      if (!order_id) throw SYSTEM_ERROR
      notePurchase(info.data)
      if (page.isOnTop) replacePage('/pages/trade/cashier/index', { order_id, from_type: 'vip' })
    },
    { needs: info, loading: '正在加载…', record: 'membership' },
  )

  function selectCard(card: MemberCardType) {
    svip.value = card
    chosenTier = card.type
    // Coming back through this address restores the chosen tier by way of query.type.
    page.returnUrl = pageUrl('/pages/member/vip_paid/index', { ...query, type: chosenTier })
  }

  return { info, latePayment, standing, svip, displayCard, isAgreement, selectCard, order }
}
