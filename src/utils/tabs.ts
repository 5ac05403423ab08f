const tab = <Route extends string>(route: Route, text: string, picture: number) => ({
  route,
  text,
  icon: `/static/images/${picture}-001.png`,
  selectedIcon: `/static/images/${picture}-002.png`,
})

/** The entries of the tab bar, in order. The icons are packaged with the app. */
export const TABS = [
  tab('pages/index/index', '首页', 1),
  tab('pages/goods_cate/goods_cate', '分类', 2),
  tab('pages/card/index', '名片', 8),
  tab('pages/official/index', '官网', 6),
  tab('pages/user/index', '我的', 5),
] as const
