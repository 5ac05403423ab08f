import { recordOf } from '@/api/client/reply'
import { getMemberCardInfo } from '@/api/wallet/membership'
import type { FailureOptions } from '@/composables/loadOptions'
import { useResource } from '@/composables/useResource'
import { withLoading } from '@/platform/feedback'

/** The tiers, rights and clause of the paid membership, loaded behind an indicator with this text. */
export const useMemberInfo = (loading: string, options?: FailureOptions) =>
  useResource(() => withLoading(loading, getMemberCardInfo()).then(recordOf), options)
