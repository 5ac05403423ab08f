/*
 * Plays the native plugins that the app calls through the bridge, as plain objects of methods
 * answering from memory or from constants. `Shell` builds one set per phone and looks up each
 * method by plugin and name when a call arrives, so a replaced method takes effect at the next
 * call. A returned value or promise becomes a successful reply, and a thrown error a failed one.
 * HTTP calls alone go further, through the `fetch` that the caller passes in.
 */
import type { ProvidersStatus, WeChatRequest } from '@/platform/providers/plugin'

export type Phone = 'android' | 'ios'
type Fetch = (url: string, init: RequestInit) => Promise<Response>

interface FormEntry {
  type: 'string' | 'base64File'
  key: string
  value: string
  contentType?: string
  fileName?: string
}

interface HttpCall {
  url: string
  method?: string
  headers?: Record<string, string>
  data?: string | FormEntry[]
  responseType?: string
}

/** iOS hands JSON over through a dictionary, which keeps no order. */
const reordered = (text: string) =>
  JSON.parse(text, (_, value) =>
    value?.constructor === Object ? Object.fromEntries(Object.entries(value).reverse()) : value,
  )

function formOf(entries: FormEntry[]): FormData {
  const form = new FormData()
  for (const { type, key, value, contentType, fileName } of entries) {
    // One value that is not a string rejects the whole request before anything is sent.
    if (typeof value !== 'string') throw new Error('iOS sends only texts in a form')
    if (type === 'string') form.append(key, value)
    else form.append(key, new Blob([Buffer.from(value, 'base64')], { type: contentType }), fileName)
  }
  return form
}

function httpClient(phone: Phone, fetch: Fetch) {
  async function request({ url, method, headers = {}, data, responseType }: HttpCall) {
    // `fetch` must write this header itself for a form, because it holds the boundary that
    // separates the parts.
    if (Array.isArray(data)) delete headers['Content-Type']
    const reply = await fetch(url, { method, headers, body: Array.isArray(data) ? formOf(data) : data })
    const bytes = Buffer.from(await reply.arrayBuffer())
    const isJson = reply.headers.get('content-type')?.includes('application/json')
    const parse = phone === 'ios' ? reordered : JSON.parse
    // JSON is parsed whatever type was asked for. Of the rest, only a successful blob becomes
    // base64; a failed one stays readable text.
    const encoding = responseType === 'blob' && reply.ok ? 'base64' : 'utf8'
    return {
      status: reply.status,
      headers: Object.fromEntries(reply.headers),
      data: isJson ? parse(bytes.toString()) : bytes.toString(encoding),
    }
  }
  return {
    request,
    get: (call: HttpCall) => request({ ...call, method: 'GET' }),
    post: (call: HttpCall) => request({ ...call, method: 'POST' }),
  }
}

export const WECHAT_SET_UP: ProvidersStatus = {
  wechatReady: true,
  wechatAppId: 'wx0123',
  wechatRelay: '',
  hasWechatSecret: true,
}

export const POSITION = { latitude: 30.21, longitude: 120.207 }
const PHOTO = { webPath: '/static/images/qk_logo.png' }

/**
 * Wider than the literals below, so that a test can replace a method with one that gives another
 * object or a promise.
 */
type Answer<T> = T | Promise<T>
const done = (): Answer<object> => ({})

/** The native side of a phone whose user allows everything, and which has no Google Play services. */
export function nativePlugins(phone: Phone, fetch: Fetch) {
  // Shared by the `Media` methods and kept as long as this set of plugins, so each call of
  // `nativePlugins` starts without albums.
  const albums: { name: string; identifier: string }[] = []
  const permissions = () => ({ camera: 'granted', photos: 'granted', coarseLocation: 'granted' })
  const asking = { checkPermissions: permissions, requestPermissions: (): Answer<object> => permissions() }

  function save({ albumIdentifier }: { albumIdentifier?: string }): Answer<object> {
    // On Android an album must exist before saving: `createAlbum` with the name "shop" stores the
    // identifier "/media/shop", which `getAlbums` then lists. iOS saves without one.
    if (phone === 'android' && !albumIdentifier) throw new Error('Album identifier required')
    return {}
  }

  return {
    CapacitorHttp: httpClient(phone, fetch),
    App: { exitApp: done, getInfo: () => ({ version: '1.0.0' }) },
    Device: { getInfo: () => ({ manufacturer: phone === 'ios' ? 'Apple' : 'Xiaomi', osVersion: '17.0' }) },
    StatusBar: { setStyle: done, getInfo: () => ({ height: 32, overlays: true }) },
    ScreenOrientation: { lock: done },
    Clipboard: { write: done },
    Camera: {
      ...asking,
      getPhoto: (): Answer<object> => PHOTO,
      // Always fills the limit: 3 gives three entries, all the same object.
      pickImages: ({ limit }: { limit: number }) => ({ photos: Array(limit).fill(PHOTO) }),
    },
    Geolocation: {
      ...asking,
      getCurrentPosition(): Answer<object> {
        // Reaches the app as a failed call even though the permission is granted.
        if (phone === 'android') throw new Error('Google Play Services not available')
        return { coords: POSITION }
      },
    },
    Filesystem: {
      checkPermissions: () => ({ publicStorage: 'denied' }),
      requestPermissions: () => ({ publicStorage: 'denied' }),
      writeFile: ({ path }: { path: string }) => ({ uri: `file:///cache/${path}` }),
      deleteFile: done,
    },
    Media: {
      getAlbums: () => ({ albums }),
      // Gives nothing back, so the caller has to read the identifier from `getAlbums`. A repeated
      // name adds a second entry.
      createAlbum: ({ name }: { name: string }) => void albums.push({ name, identifier: `/media/${name}` }),
      savePhoto: save,
      saveVideo: save,
    },
    SignInWithApple: {
      authorize: (): Answer<object> => ({
        response: { user: 'apple-1', email: null, authorizationCode: 'a1' },
      }),
    },
    ShopProviders: {
      getStatus: () => WECHAT_SET_UP,
      sendToWeChat: (_request: WeChatRequest) => ({ sent: true }),
      // The body is JSON text, not an object, so the app has to parse it.
      redeemWeChatCode: () => ({ body: '{"access_token":"token-1","openid":"open-1"}' }),
      payWithAlipay: (_call: { order: string }): Answer<object> => ({ resultStatus: '9000' }),
    },
  }
}
