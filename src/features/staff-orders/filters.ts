export interface FilterSection {
  /** Names the section in the chosen values. */
  key: string
  title: string
  choices: { label: string; value: string }[]
}

export const filterSection = (
  key: string,
  title: string,
  choices: Record<string, string>,
): FilterSection => ({
  key,
  title,
  choices: Object.entries(choices).map(([label, value]) => ({ label, value })),
})

/** Only the administrator has this one. */
export const SOURCE_FILTER = filterSection('plat_type', '按订单来源', {
  全部: '-1',
  平台订单: '0',
  供应商订单: '2',
  门店订单: '1',
})
