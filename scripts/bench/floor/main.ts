// The least that a shop on our stack could be: one store and a page of widgets, with no server and no routes.
import { createPinia, defineStore } from 'pinia'
import { Button, Card, Search, showDialog, showToast, Swipe, SwipeItem, Tab, Tabs } from 'vant'
import { createApp, h } from 'vue'

const KINDS = ['水果', '蔬菜']
const useCart = defineStore('cart', { state: () => ({ count: 0 }) })

function Page() {
  const cart = useCart()
  return h('main', [
    h(Search, { placeholder: '搜索', onSearch: (message) => showDialog({ message }) }),
    h(Swipe, () => KINDS.map((kind) => h(SwipeItem, () => kind))),
    h(Tabs, () => KINDS.map((title) => h(Tab, { title }))),
    h(Card, { title: '苹果', price: '9.90', num: cart.count }),
    h(Button, { text: '加入购物车', onClick: () => showToast(`已加入 ${++cart.count} 件`) }),
  ])
}

createApp(Page).use(createPinia()).mount('#app')
