import type { WriteOffLine } from '@/api/staff/writeOff'
import { toNumber } from '@/utils/values'

export function lineStatus(line: Pick<WriteOffLine, 'writeoffed_num' | 'write_times'>): string {
  const [done, all] = [toNumber(line.writeoffed_num), toNumber(line.write_times)]
  if (!done) return '未核销'
  if (done < all) return '部分核销'
  return done === all ? '已核销' : ''
}
