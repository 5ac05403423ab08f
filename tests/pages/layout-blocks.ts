/*
 * Lists page cases for the home page built from chosen design blocks. Apart from the stock front
 * page, rows hand `homeWith` a function that receives the shop and returns the blocks in the order
 * wanted. Blocks come from single builders or are picked by name from the header gallery.
 */
import { combinedHeader, iconMenu } from '#demo/content/designs/frontBlocks'
import { headerGallery, nearbyStores, searchHeader, tabBar } from '#demo/content/designs/gallery/headers'
import { choice } from '#demo/content/designs/settings'
import type { Shop } from '#demo/core/shop'
import { homeWith } from '../support/designs'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * Filtering keeps the gallery's order, not the order of `names`, and returns every entry that
 * shares a name. A name that matches nothing is dropped without an error, so a misspelt one shows
 * up merely as a missing block.
 */
const galleryOf = (shop: Shop, ...names: string[]) =>
  headerGallery(shop).filter(({ name }) => names.includes(name))

export default [
  { name: 'blocks-front-page', as: 'shopper', url: ROUTES.home, shows: '禾岚快报' },
  {
    name: 'blocks-category-popup',
    url: homeWith((shop) => [
      combinedHeader(shop, { searchBox: choice(0), styleConfig: choice(1) }),
      iconMenu(shop),
    ]),
    act: tapping('精选类目'),
    shows: '精选类目',
  },
  {
    name: 'blocks-banners',
    url: homeWith((shop) => [searchHeader(shop), tabBar(0), ...galleryOf(shop, 'swiperBg')]),
    shows: '新鲜果蔬',
  },
  {
    name: 'blocks-menus-and-news',
    as: 'shopper',
    url: homeWith((shop) => [
      searchHeader(shop, { styleConfig: choice(2), fixConfig: choice(1), txtFixConfig: choice(1) }),
      tabBar(2),
      ...galleryOf(shop, 'menus', 'news'),
    ]),
    shows: '凌晨四点的丹东',
  },
  {
    name: 'blocks-stores',
    url: homeWith((shop) => [0, 2].map((layout) => nearbyStores(shop, layout))),
    shows: '距离当前',
  },
] satisfies PageCase[]
