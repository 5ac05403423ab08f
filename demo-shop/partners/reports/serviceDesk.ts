import { Hono } from 'hono'

/** Stands in for the customer-service account that the report pages link to. */
export const serviceDesk = new Hono().get('/kefu', (context) =>
  context.html(
    `<!doctype html><meta name="viewport" content="width=device-width"><title>进货客服</title>
    <body style="padding:96px 24px;font-family:sans-serif;text-align:center;color:#282828">
    <h2>禾岚进货客服</h2><p style="color:#999">演示商城没有在线客服，正式环境在这里打开企业微信客服。</p>`,
  ),
)
