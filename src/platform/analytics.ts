import { isNative } from './shell'

/** A publisher who wants error reports adds a plugin named "Analytics" to the shell. None is shipped. */
interface AnalyticsPlugin {
  report(event: { name: string; data: Record<string, string> }): Promise<void>
}

let plugin: AnalyticsPlugin | undefined

/** Does nothing without the plugin, and never fails: a failed report must not raise another. */
export async function reportEvent(name: string, data: Record<string, string>): Promise<void> {
  if (!isNative) return
  try {
    const { Capacitor, registerPlugin } = await import('@capacitor/core')
    if (!Capacitor.isPluginAvailable('Analytics')) return
    plugin ??= registerPlugin<AnalyticsPlugin>('Analytics')
    await plugin.report({ name, data })
  } catch {
    // There is nobody left to tell.
  }
}
