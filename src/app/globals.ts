import type { App } from 'vue'
import BaseMoney from '@/components/figures/BaseMoney.vue'
import BaseTag from '@/components/figures/BaseTag.vue'
import EasyLoadimage from '@/components/media/EasyLoadimage.vue'
import PageHeader from '@/components/page/PageHeader.vue'
import QkNavbar from '@/components/page/QkNavbar.vue'
import BaseDrawer from '@/components/popups/BaseDrawer.vue'
import Skeleton from '@/components/states/Skeleton.vue'
import { $socket } from '@/services/socket'
import { $util } from '@/services/util'
import { $Cache } from '@/utils/cache'
import { $config } from '@/utils/config'
import { $eventHub } from '@/utils/event_hub'

const services = { $util, $config, $Cache, $eventHub, $socket }

// Our own screens import what they use; `PageHeader` and `$util` are here for pages that are added to the app.
// Under these names Vue also finds `skeleton`, `baseDrawer`, `easyLoadimage`, `page-header` and `qk-navbar`.
const components = { Skeleton, BaseMoney, BaseTag, BaseDrawer, EasyLoadimage, PageHeader, QkNavbar }

type Services = typeof services
type Components = typeof components

declare module 'vue' {
  interface ComponentCustomProperties extends Services {}
  interface GlobalComponents extends Components {}
}

export function attachServices(app: App): void {
  Object.assign(app.config.globalProperties, services)
}

export function registerComponents(app: App): void {
  for (const [name, component] of Object.entries(components)) app.component(name, component)
}
