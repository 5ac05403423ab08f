// Loaded on first use. The import also brings the style sheet.
import { Calendar } from 'vant'

export default Calendar
