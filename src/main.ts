import './styles/index.css'
import { createApp } from 'vue'
import { connectLogin } from './api/request'
import App from './App.vue'
import { routes } from './app/routes'
import { addressedPage, connectHistory, HOME, installRoutes, relaunch } from './platform/navigation'
import { requestLogin } from './services/login'
import { loadTheme } from './services/theme'
import { getStore } from './store'

const app = createApp(App).use(getStore())
installRoutes(routes)
connectLogin(requestLogin)
relaunch(addressedPage() ?? HOME)
connectHistory()
app.mount('#app')
void loadTheme()
