const origin = import.meta.env.VITE_SERVER_ORIGIN.replace(/\/+$/, '')
const aiFolder = '/uploads/attach/2026/09/21'

export const APP_NAME = '禾岚食品优选'

/** The settings fixed when the app is built; .env.example describes them. */
export const $config = {
  HTTP_REQUEST_URL: origin,
  SOCKET_URL: import.meta.env.VITE_SOCKET_URL || `${origin.replace(/^http/, 'ws')}/ws`,
  BIND_SPREAD_PATH: import.meta.env.VITE_BIND_SPREAD_PATH || 'user/spread',
  REPORT_SERVICE_URL: import.meta.env.VITE_REPORT_SERVICE_URL || `${origin}/kefu`,
  AI_PICTURE_FOLDER: import.meta.env.VITE_AI_PICTURE_FOLDER || aiFolder,
  AI_TEMPLATE_FOLDER: import.meta.env.VITE_AI_TEMPLATE_FOLDER || aiFolder,
  HEADER: {
    'content-type': 'application/json',
    'X-Source': import.meta.env.VITE_X_SOURCE || '3c9a1e7f5b2d8046',
    'Form-type': 'app',
  },
  TOKENNAME: 'Authori-zation',
  /** The most rows that one request asks for. */
  LIMIT: 100,
} as const
