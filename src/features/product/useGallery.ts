import { computed, reactive, ref } from 'vue'
import type { ProductDetailInfo } from '@/api/goods'
import { productPictures } from './productFacts'

export interface GallerySku {
  suk: string
  image: string
  small_image?: string
}

interface GallerySource {
  product(): Partial<ProductDetailInfo> | undefined
  skuArr(): readonly GallerySku[]
  /** Makes the SKU at a position the chosen one. */
  choose(position: number): void
}

/** What the carousel of a product screen shows: the product's own pictures, or one picture for each SKU. */
export function useGallery({ product, skuArr, choose }: GallerySource) {
  const showSkuBox = ref(false)
  const attrPicIndex = ref(0)

  const productSwiper = computed(() =>
    showSkuBox.value ? skuArr().map((sku) => sku.image) : productPictures(product() ?? {}),
  )
  const productVideoLink = computed(() => (!showSkuBox.value && product()?.video_link) || '')

  function show(position: number, skuMode: boolean) {
    choose(position)
    showSkuBox.value = skuMode
    attrPicIndex.value = position
  }

  /** Leaves SKU mode, for when the SKUs are about to be replaced. */
  function reset() {
    if (showSkuBox.value) attrPicIndex.value = 0
    showSkuBox.value = false
  }

  return reactive({
    showSkuBox,
    attrPicIndex,
    productSwiper,
    productVideoLink,
    /** Back to the product's own pictures, and to its first SKU. */
    selectSwiper: () => show(0, false),
    changeAttrPic: (position: number) => show(position, true),
    attrPicIndexs: (index: number) => (attrPicIndex.value = index),
    reset,
  })
}

export type Gallery = ReturnType<typeof useGallery>
