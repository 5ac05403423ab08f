/*
 * Holds the state of the publishing page: the form, the description's pictures, the video source
 * and the lists to choose from. `handleSubmit` checks the form, sends it with the pictures as
 * HTML, goes to the goods list and then blanks the entries. The store's setting and the video
 * source are not part of the form, so the checks get them separately.
 */
import { computed, ref } from 'vue'
import { recordsOf } from '@/api/client/reply'
import { getProductTypeConfig } from '@/api/staff/goods'
import { getFreightTemplates, getUnits, publishProduct } from '@/api/staff/publishing'
import { PRODUCT_TYPE } from '@/features/goods/productTypes'
import { STAFF_PAGES } from '@/features/staff/staffPages'
import { useResource } from '@/composables/useResource'
import { useWrite } from '@/composables/useWrite'
import { passes } from '@/services/checks'
import { hintIfUnanswered, useTipAndLeave } from '@/services/tips'
import { useAppStore } from '@/store'
import { isOn } from '@/utils/values'
import { convertImagesToHtml, emptyForm, productChecks, VIDEO_SOURCE } from './productForm'

const ORDINARY = { id: PRODUCT_TYPE.ordinary, name: '普通商品' }
const TIMES_CARD = { id: PRODUCT_TYPE.timesCard, name: '次卡商品' }

export function usePublishing() {
  const app = useAppStore()
  const tipAndLeave = useTipAndLeave()

  const formData = ref(emptyForm())
  /** Counts the products published here. */
  const published = ref(0)
  // The description's pictures in order, kept as addresses until the product is sent.
  const goodsImgs = ref<string[]>([])
  const videoSource = ref(VIDEO_SOURCE.upload)
  const hasStoreCategories = computed(() => isOn(app.storeStaffInfo.store_info?.product_category_status))

  // A unit is saved by its name.
  const unitList = useResource(async () =>
    recordsOf((await getUnits()).data).map(({ name }) => ({ id: name, name })),
  )
  const templateList = useResource(async () => recordsOf((await getFreightTemplates()).data))
  // The ordinary kind is offered whatever the configuration says, the times card only if it is
  // switched on there.
  const productType = useResource(async () => {
    const { data } = await getProductTypeConfig()
    return isOn(data?.store_product_type_4) ? [ORDINARY, TIMES_CARD] : [ORDINARY]
  })

  const handleSubmit = useWrite(
    async (is_show: 0 | 1) => {
      // Stays the same object throughout: the reset further down puts a new one into the ref and
      // does not empty this one.
      const form = formData.value
      const setting = { hasStoreCategories: hasStoreCategories.value, videoSource: videoSource.value }
      if (!passes(...productChecks(form, setting))) {
        // What is asked for may be missing only because its list failed to load.
        for (const list of [unitList, templateList]) if (list.failure) void list.reload()
        // Nothing has been sent or cleared here, so the user can complete the same entries.
        return
      }
      // Adds the two fields that `ProductForm` leaves out. The pictures become HTML only now, so
      // the description matches their latest order.
      const { msg } = await publishProduct({
        ...form,
        description: convertImagesToHtml(goodsImgs.value),
        is_show,
      })
      // A rejected request never gets this far, so the entries are still there for another try.
      await tipAndLeave(msg, STAFF_PAGES.goods)
      // This page stays under the list, and must not offer the same product again.
      formData.value = emptyForm()
      // Not part of the form, so the new blank form does not clear it.
      goodsImgs.value = []
      // Raised last, when the form and the pictures are already blank.
      published.value++
    },
    { onError: hintIfUnanswered('商品可能已提交，请先到商品管理查看') },
  )

  return {
    formData,
    published,
    goodsImgs,
    videoSource,
    hasStoreCategories,
    unitList,
    templateList,
    productType,
    handleSubmit,
  }
}
