import { App } from '@capacitor/app'

/** How long the provider's app may take to come up, in ms. */
const TIME_TO_LEAVE = 15_000
/** How long its answer may lag behind the user's return, in ms. */
const TIME_TO_ANSWER = 3_000

/**
 * Waits for the answer of another app, however long the user stays there. Resolves with nothing when that
 * app never comes up, or when the user is back without an answer.
 */
export async function awaitAnswer<Answer>(ask: () => Promise<Answer>): Promise<Answer | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined
  let giveUp: (nothing: undefined) => void
  const silence = new Promise<undefined>((resolve) => (giveUp = resolve))

  const keepWaiting = () => clearTimeout(timer)
  function giveUpAfter(delay: number) {
    keepWaiting()
    timer = setTimeout(() => giveUp(undefined), delay)
  }

  const listeners = await Promise.all([
    App.addListener('appStateChange', ({ isActive }) =>
      isActive ? giveUpAfter(TIME_TO_ANSWER) : keepWaiting(),
    ),
    // Android goes on calling an app active while a see-through screen, like WeChat's cashier, lies over it.
    App.addListener('pause', keepWaiting),
  ])
  giveUpAfter(TIME_TO_LEAVE)
  try {
    return await Promise.race([ask(), silence])
  } finally {
    clearTimeout(timer)
    for (const listener of listeners) void listener.remove()
  }
}
