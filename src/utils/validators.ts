type Input = string | number | null | undefined

const matching = (pattern: RegExp) => (value: Input) => pattern.test(String(value ?? ''))

/** A mainland mobile number. */
export const isMobile = matching(/^1[3-9]\d{9}$/)

export const isEmail = matching(/^\w+([-+.]\w+)*@\w+([-.]\w+)*\.\w+([-.]\w+)*$/)

const MONTH_AND_DAY = /(0\d|1[0-2])([0-2]\d|3[01])/.source

/** An identity-card number of 15 or 18 characters. The check digit is not verified. */
export const isIdCard = matching(
  new RegExp(`^[1-9]\\d{5}(\\d{2}${MONTH_AND_DAY}\\d{3}|[1-9]\\d{3}${MONTH_AND_DAY}\\d{3}[\\dX])$`, 'i'),
)

/** What registration asks of a password: 6 to 16 letters and digits, with at least one of each. */
export const isPassword = matching(/^(?=.*\d)(?=.*[a-z])[a-z\d]{6,16}$/i)

export const isAccount = matching(/^\w{5,16}$/)

export const isSmsCode = matching(/^\w+$/)

/** The text holds a company's 18-character tax number somewhere. */
export const hasTaxNumber = matching(/[0-9A-HJ-NPQRTUWXY]{2}\d{6}[0-9A-HJ-NPQRTUWXY]{10}/)

/** Hides the middle of an 11-character phone number. Any other length shows unchanged. */
export function maskPhone(phone: Input): string {
  const text = String(phone ?? '')
  return text.length === 11 ? `${text.slice(0, 3)}****${text.slice(7)}` : text
}
