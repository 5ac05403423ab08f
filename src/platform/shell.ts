export type ShellName = 'android' | 'ios' | 'web'

// The phone shell announces itself before any script runs, so a browser never loads its runtime.
const { androidBridge, webkit } = globalThis as {
  androidBridge?: unknown
  webkit?: { messageHandlers?: { bridge?: unknown } }
}

/** Where the app runs: in the Android or iOS shell, or in a plain browser. */
export const shell: ShellName = androidBridge ? 'android' : webkit?.messageHandlers?.bridge ? 'ios' : 'web'

export const isNative = shell !== 'web'
