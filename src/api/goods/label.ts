export interface ProductLabel {
  id?: number
  label_name: string
  color?: string
  bg_color?: string
  border_color?: string
  /** Shown in place of the name. */
  icon?: string
}
