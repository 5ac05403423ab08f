interface ImportMetaEnv {
  readonly VITE_SERVER_ORIGIN: string
  readonly VITE_SOCKET_URL?: string
  readonly VITE_X_SOURCE?: string
  readonly VITE_AMAP_KEY?: string
  readonly VITE_AI_PICTURE_FOLDER?: string
  readonly VITE_AI_TEMPLATE_FOLDER?: string
  readonly VITE_BIND_SPREAD_PATH?: string
  readonly VITE_REPORT_SERVICE_URL?: string
  readonly VITE_USER_AGREEMENT_URL?: string
  readonly VITE_PRIVACY_POLICY_URL?: string
}
