// Loaded on first use. Each component is named in an import, which also brings its style sheet.
import { DatePicker, Picker, TimePicker } from 'vant'

export { DatePicker, Picker, TimePicker }
