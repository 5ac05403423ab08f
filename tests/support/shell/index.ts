// Runs the app under Capacitor's own bridge script, with the native side played from here.
import { readFileSync } from 'node:fs'
import type { Page } from '@playwright/test'
import config from '../../../capacitor.config'
import { expect } from '../test'
import { nativePlugins, type Phone } from './plugins'

export const PHONES: Phone[] = ['android', 'ios']

const BRIDGES = {
  android: 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js',
  ios: 'node_modules/@capacitor/ios/Capacitor/Capacitor/assets/native-bridge.js',
}

const relaysFetch = config.plugins.CapacitorHttp.enabled

/** What each web view offers the bridge script. */
const CHANNELS = {
  android: `window.androidBridge = { postMessage: (json) => toShell(json) }
    window.CapacitorHttpAndroidInterface = { isEnabled: () => ${relaysFetch} }
    window.fromShell = (data) => androidBridge.onmessage({ data })`,
  ios: `window.webkit = { messageHandlers: { bridge: { postMessage: (call) => toShell(JSON.stringify(call)) } } }
    window.prompt = (question) => String(${relaysFetch} && question.includes('CapacitorHttp'))
    window.fromShell = (json) => Capacitor.fromNative(JSON.parse(json))`,
}

interface NativeCall {
  callbackId: string
  pluginId: string
  methodName: string
  options: Record<string, string>
}

export class Shell {
  /** The native side. A test replaces the methods that it wants to answer otherwise. */
  readonly plugins
  /** Replies of servers other than the shop, by address without its query. */
  readonly servers = new Map<string, (query: Record<string, string>) => object>()
  private calls: NativeCall[] = []
  /** The event that each listener waits for. */
  private listeners = new Map<string, string>()

  constructor(
    private readonly page: Page,
    phone: Phone,
  ) {
    this.plugins = nativePlugins(phone, (url, init) => this.fetch(url, init))
  }

  /** The options of each call so far to a method such as "App.exitApp", or to any method of a plugin. */
  called(name: string): Record<string, string>[] {
    return this.calls
      .filter(({ pluginId, methodName }) => [pluginId, `${pluginId}.${methodName}`].includes(name))
      .map(({ options }) => options)
  }

  /** Raises a plugin's event, as soon as the app listens for it. */
  async raise(event: string, data = {}): Promise<void> {
    const listening = () => [...this.listeners].filter(([, name]) => name === event)
    await expect.poll(listening, { message: `listeners of ${event}` }).not.toEqual([])
    for (const [callbackId] of listening()) await this.answer({ callbackId, success: true, save: true, data })
  }

  async fetch(address: string, init?: RequestInit): Promise<Response> {
    const { origin, pathname, searchParams, hostname } = new URL(address)
    const server = this.servers.get(origin + pathname)
    if (server) return new Response(JSON.stringify(server(Object.fromEntries(searchParams))))
    if (hostname !== '127.0.0.1') throw new Error(`No server at ${origin}`)
    return fetch(address, init)
  }

  async receive(call: NativeCall): Promise<void> {
    const { callbackId, pluginId, methodName, options } = call
    if (methodName === 'addListener') return void this.listeners.set(callbackId, options.eventName!)
    if (methodName === 'removeListener') return void this.listeners.delete(options.callbackId!)
    this.calls.push(call)
    const plugins: Record<string, Record<string, (options: never) => unknown>> = this.plugins
    try {
      await this.answer({
        callbackId,
        success: true,
        data: await plugins[pluginId]![methodName]!(options as never),
      })
    } catch (error) {
      await this.answer({ callbackId, success: false, error: { message: String(error), ...Object(error) } })
    }
  }

  /** An answer may find its page gone. */
  private answer(result: object) {
    return this.page.evaluate(`fromShell(${JSON.stringify(JSON.stringify(result))})`).catch(() => {})
  }
}

/** Makes the page a phone's web view. Call it before the app opens. */
export async function installShell(page: Page, phone: Phone): Promise<Shell> {
  const shell = new Shell(page, phone)
  const headers = Object.entries(shell.plugins).map(([name, methods]) => ({
    name,
    methods: [
      { name: 'addListener' },
      { name: 'removeListener' },
      ...Object.keys(methods).map((name) => ({ name, rtype: 'promise' })),
    ],
  }))

  await page.exposeFunction('toShell', (json: string) => shell.receive(JSON.parse(json)))
  await page.addInitScript(`${CHANNELS[phone]}
    window.WEBVIEW_SERVER_URL = location.origin
    window.Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(headers)} };
    ${readFileSync(BRIDGES[phone], 'utf8')}`)

  await page.route('**/_capacitor_http_interceptor_?*', async (route) => {
    const request = route.request()
    try {
      const reply = await shell.fetch(new URL(request.url()).searchParams.get('u')!, {
        headers: request.headers(),
      })
      await route.fulfill({ status: reply.status, body: Buffer.from(await reply.arrayBuffer()) })
    } catch {
      await route.abort().catch(() => {})
    }
  })
  return shell
}
