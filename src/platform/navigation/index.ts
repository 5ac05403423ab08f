export { coverPage, dodgeTaps } from './covers'
export { connectHistory } from './history'
export {
  onPageHide,
  onPageReturn,
  onPageScroll,
  onPageShow,
  onPullDown,
  onReachBottom,
  onShare,
  useDarkTop,
  usePage,
} from './hooks'
export { isDrawingPhase, type Page, type ShareCard } from './page'
export { default as PageOverlay } from './PageOverlay.vue'
export { default as PageStack } from './PageStack.vue'
export { asPageUrl, HOME, installRoutes, preloadPage, type PageUrl, type RouteRecord } from './routes'
export { default as ScrollArea } from './ScrollArea.vue'
export {
  closeHiddenTabs,
  goBack,
  openPage,
  pageStack,
  pageUrl,
  relaunch,
  reopenPage,
  replacePage,
  returnTo,
  setNavigationGuard,
  switchTab,
  topPage,
  visitPage,
} from './stack'
export { closeTopPopup, interceptBack, isQuestionOpen, useBackToClose } from './systemBack'
