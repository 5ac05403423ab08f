import { recordOf } from '@/api/client/reply'
import { getUserAgreement } from '@/api/content/site'
import type { Check } from '@/services/checks'

/** What every application checks first. */
export const applicationChecks = (complete: boolean, agreed: boolean): Check[] => [
  [complete, '请完整填写表单信息'],
  [agreed, '请阅读并同意协议'],
]

export const agreementText = async (type: 'apply_store' | 'supplier') =>
  recordOf(await getUserAgreement(type)).content

/** These fields of a record from the server as a form holds them: as texts, the absent ones empty. */
export const textsOf = <Key extends string>(
  record: { [K in NoInfer<Key>]?: unknown },
  keys: readonly Key[],
) => Object.fromEntries(keys.map((key) => [key, String(record[key] ?? '')])) as Record<Key, string>
