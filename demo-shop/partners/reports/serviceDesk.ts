import { Hono } from 'hono'

const notice = (title: string, text: string) =>
  `<!doctype html><meta name="viewport" content="width=device-width"><title>${title}</title>
  <body style="padding:96px 24px;font-family:sans-serif;text-align:center;color:#282828">
  <h2>禾岚${title}</h2><p style="color:#999">${text}</p>`

/** Stands in for the customer-service account and the desktop back office that partner stores are sent to. */
export const serviceDesk = new Hono()
  .get('/kefu', (context) =>
    context.html(notice('进货客服', '演示商城没有在线客服，正式环境在这里打开企业微信客服。')),
  )
  .get('/store.html', (context) =>
    context.html(notice('门店后台', '演示商城没有电脑端，正式环境在这里登录门店后台。')),
  )
