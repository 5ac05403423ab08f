import type { WithdrawalRecord } from '@/api/wallet/withdrawal'
import { toNumber } from '@/utils/values'

export const WITHDRAWAL_STATUS = { refused: -1, waiting: 0, approved: 1, accepted: 2 }

const TAGS = {
  waiting: { text: '待审核', color: '#FF7D00' },
  refused: { text: '审核未通过', color: '#E93323' },
  toAccept: { text: '待收款', color: '#FFB200' },
  paid: { text: '已提现', color: '#00B42A' },
}

/** WeChat has one step more than the other methods: the user must accept the approved transfer. */
export function withdrawalTag({ status, extract_type }: Pick<WithdrawalRecord, 'status' | 'extract_type'>) {
  const byWeChat = extract_type === 'weixin'
  return {
    [WITHDRAWAL_STATUS.refused]: TAGS.refused,
    [WITHDRAWAL_STATUS.waiting]: TAGS.waiting,
    [WITHDRAWAL_STATUS.approved]: byWeChat ? TAGS.toAccept : TAGS.paid,
    [WITHDRAWAL_STATUS.accepted]: byWeChat ? TAGS.paid : undefined,
  }[toNumber(status, NaN)]
}
