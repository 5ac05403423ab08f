import { isCancelled, isUndecided, requestPayment } from '@/platform/providers'
import { errorText } from '@/utils/errorText'

interface WeChatShareData {
  desc: string
  title: string
  link: string
  imgUrl: string
}

type WeChatAddress = Record<
  | 'userName'
  | 'telNumber'
  | 'provinceName'
  | 'cityName'
  /** The district. */
  | 'countryName'
  | 'streetName'
  | 'detailInfo'
  | 'postalCode',
  string
>

const needsWeChatBrowser = () => Promise.reject({ msg: '请在微信中打开' })

/** The bridge of pages inside WeChat's browser. The app's own screens never are, so only `pay` can succeed. */
export const $wechat = {
  isWeixin: (): boolean => false,
  wechatEvevt: (_operations: string[], _data: WeChatShareData): Promise<void> => needsWeChatBrowser(),
  openAddress: (): Promise<WeChatAddress> => needsWeChatBrowser(),

  /** Pays through the WeChat app. A rejection's `errMsg` tells a cancelled or undecided payment from a failed one. */
  pay: (jsConfig: unknown): Promise<void> =>
    requestPayment('wxpay', jsConfig).catch((failure) => {
      const ending = isCancelled(failure) ? 'cancel' : isUndecided(failure) ? 'unknown' : 'fail'
      throw { msg: errorText(failure), errMsg: `chooseWXPay:${ending}` }
    }),
}
