// Plays WeChat, Alipay and Apple in a browser. The demo shop serves this file; no release holds it.
{
  // Puts an object on `window` whose async methods answer for payment, sharing and sign-in.
  // Paying, sharing and logging in each open a dialog and report the button that the user pressed,
  // while the provider list and the profile come straight from tables. After a successful payment
  // the shop's server is told as well. Its origin is taken from this script's own address, and
  // that must happen here, because `document.currentScript` is set only while the script first
  // runs.
  const shopOrigin = new URL(document.currentScript.src).origin

  const PROVIDERS = { payment: ['wxpay', 'alipay'], share: ['weixin'], oauth: ['weixin', 'apple'] }
  // Each provider needs an entry here and in COLOURS, because the dialog builds its heading and
  // main button from them. The space after Apple separates it from the Chinese word that follows.
  const NAMES = { wxpay: '微信', weixin: '微信', alipay: '支付宝', apple: 'Apple ' }
  const COLOURS = { wxpay: '#07c160', weixin: '#07c160', alipay: '#1677ff', apple: '#1a1a1a' }
  const PROFILES = {
    weixin: {
      openId: 'demo-wechat-openid',
      unionId: 'demo-wechat-unionid',
      nickName: '微信演示用户',
      avatarUrl: `${shopOrigin}/uploads/avatars/5.png`,
    },
    apple: { openId: 'demo-apple-user', email: 'demo@example.com' },
  }

  const SHEET = `
    <style>
      dialog { width: min(100%, 480px); max-width: none; margin: auto auto 0; padding: 24px 20px 16px; border: 0;
        border-radius: 20px 20px 0 0; box-sizing: border-box; color: #282828; font-size: 14px; text-align: center; }
      dialog::backdrop { background: rgba(0, 0, 0, 0.6); }
      small { padding: 4px 12px; border-radius: 99px; background: #fff4e5; color: #b25c00; font-size: 12px; }
      h2 { margin: 18px 0 8px; font-size: 20px; }
      p { margin: 0 0 22px; color: #888; overflow-wrap: anywhere; white-space: pre-line; }
      button { display: block; width: 100%; height: 46px; margin-top: 10px; border: 0; border-radius: 99px; outline: 0;
        background: #f5f5f5; color: inherit; font: inherit; font-size: 15px; cursor: pointer; }
      button:active, button:focus-visible { filter: brightness(0.94); }
      [value='success'] { background: var(--brand); color: #fff; font-weight: 600; }
      [value='cancel'] { background: none; color: #888; }
    </style>
    <dialog role="dialog" aria-label="演示服务商">
      <small>演示服务商</small>
      <h2></h2>
      <p></p>
      <form method="dialog">
        <button value="success">模拟成功</button>
        <button value="fail">模拟失败</button>
        <button value="cancel">模拟取消</button>
      </form>
    </dialog>`

  /** Resolves with the outcome that the user picks. */
  const askOutcome = (provider, action, detail) =>
    new Promise((resolve) => {
      // Each question gets its own host element. The shadow root keeps the sheet's bare selectors,
      // such as `button` and `p`, from restyling the page, and the page's selectors from reaching
      // the sheet.
      const host = document.body.appendChild(document.createElement('div'))
      const root = host.attachShadow({ mode: 'open' })
      root.innerHTML = SHEET
      root.querySelector('h2').textContent = NAMES[provider] + action
      // Set as text, so markup in a shared title is shown literally. The `pre-line` style keeps
      // the line break that `share` puts between title and address.
      root.querySelector('p').textContent = detail
      const dialog = root.querySelector('dialog')
      dialog.style.setProperty('--brand', COLOURS[provider])
      // A form with the method "dialog" closes its dialog and leaves the pressed button's value in
      // `returnValue`. Closing with Escape leaves no value, which counts as a cancel.
      dialog.onclose = () => {
        host.remove()
        resolve(dialog.returnValue || 'cancel')
      }
      dialog.showModal()
    })

  window.shopProviders = {
    getProviders: async ({ service }) => ({ providers: PROVIDERS[service] }),

    async pay({ provider, orderInfo }) {
      const outcome = await askOutcome(provider, '支付', '这是演示环境，不会产生真实扣款')
      // A failed or cancelled payment ends here, so the server never hears of it.
      if (outcome !== 'success') return { outcome }
      const body = JSON.stringify({ provider, orderInfo })
      const { ok } = await fetch(`${shopOrigin}/demo/payments`, { method: 'POST', body })
      // The server has the last word: if it answers with an error status, such as 409 for a
      // refusal, the outcome is "fail" although the user chose success. A network error rejects
      // the promise instead.
      return { outcome: ok ? 'success' : 'fail' }
    },

    share: async ({ provider, title, href }) => ({
      outcome: await askOutcome(provider, '分享', `${title}\n${href}`),
    }),

    login: async ({ provider }) => ({
      outcome: await askOutcome(provider, '登录', '这是演示环境，将使用固定的演示身份'),
      code: `demo-${provider}-code`,
    }),

    getProfile: async ({ provider }) => ({ outcome: 'success', userInfo: PROFILES[provider] }),
  }
}
