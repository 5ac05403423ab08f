import './styles/index.css'
import { createApp } from 'vue'
import { connectLogin } from './api/client/request'
import App from './App.vue'
import { reportErrors } from './app/errorReports'
import { attachServices, registerComponents } from './app/globals'
import { launch } from './app/launch'
import { routes } from './app/routes'
import { installRoutes } from './platform/navigation'
import { requestLogin } from './services/login'
import { getStore } from './store'

function create() {
  try {
    console.debug('[DIAG] main.js createApp 开始执行')
    const app = createApp(App).use(getStore())
    console.debug('[DIAG] createApp: store 已装载')
    attachServices(app)
    console.debug('[DIAG] createApp: socket 已创建')
    registerComponents(app)
    console.debug('[DIAG] createApp 完成，即将返回')
    return app
  } catch (error) {
    console.error(
      '[DIAG-CRASH] createApp 内部异常:',
      error instanceof Error ? error.stack || error.message : error,
    )
    throw error
  }
}

function start() {
  const app = create()
  reportErrors(app)
  installRoutes(routes)
  connectLogin(requestLogin)
  launch()
  app.mount('#app')
}

// Logs and requests note the call stack. With this file's own function on it, the browser would compile that
// function, the largest by far, once more.
queueMicrotask(start)
