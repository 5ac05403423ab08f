import { reactive, ref } from 'vue'
import type { Money, Numeric } from '@/api/client/types'
import { useAction } from '@/composables/useAction'
import { useLatest } from '@/composables/useLatest'
import { useTimers } from '@/composables/useTimers'
import { getImageInfo } from '@/platform/media/imageSize'
import { previewImage } from '@/platform/media/preview'
import { savePicture } from '@/services/copyAndSave'
import { Tips, toastFailure } from '@/services/tips'
import { serverUrl, staticImage } from '@/utils/serverUrl'
import type { PosterColors } from './posterColors'

interface PosterContent extends PosterColors {
  /** The link in the QR code. */
  codeVal: string
  /** Asks the server for a ready-made code picture, for when none can be made here. */
  fetchCode(): Promise<string>
  siteName?: string
  posterTitle?: string
  image: string
  title: string
  price: Money
  /** The price of points goods, which is named in place of the other. */
  points?: Numeric
  otPrice?: Money
}

interface PosterOptions {
  /** The user has closed or saved the poster. One that fails goes without this. */
  onClose?: () => unknown
}

export const POSTER_LOADING = staticImage('poster_loading.png')
const posterbackgd = staticImage('home/posterbackgd.png')
/** The loading picture stays this long at least, so that it never just flashes. */
const LEAST_WAIT_MS = 1000

/** Fetches the product's picture and the loading picture, so that they are at hand when a poster is made. */
export function preloadPoster(image: string | undefined) {
  for (const address of [serverUrl(image), POSTER_LOADING]) if (address) getImageInfo(address).catch(() => {})
}

async function draw(content: PosterContent): Promise<string> {
  const PromotionCode = await import('@/platform/media/qrImage')
    .then(({ qrDataUrl }) => qrDataUrl(content.codeVal))
    .catch(() => content.fetchCode())
    .catch(() => '')
  if (!PromotionCode) throw '海报二维码生成失败！'

  const { PosterCanvas } = await import('@/services/poster')
  const { fontColor, themeColor, siteName = '', image, title, points, otPrice, posterTitle = '' } = content
  const price = points === undefined ? content.price : `${points}积分`
  const pictures = [posterbackgd, image, PromotionCode]
  return PosterCanvas(fontColor, themeColor, siteName, pictures, title, price, otPrice, posterTitle)
}

/** The making, previewing and saving of a goods poster; `PosterOverlay` shows it. */
export function usePoster({ onClose }: PosterOptions = {}) {
  const drawing = useLatest()
  const { wait } = useTimers()
  /** A poster is being made, or shown. */
  const posters = ref(false)
  const posterImageStatus = ref(false)
  const posterImage = ref('')

  function posterImageClose() {
    drawing.cancel()
    posters.value = posterImageStatus.value = false
    onClose?.()
  }

  async function goPoster(content: PosterContent) {
    posters.value = true
    posterImageStatus.value = false
    try {
      await drawing.run(Promise.all([draw(content), wait(LEAST_WAIT_MS)]), ([image]) => {
        posterImage.value = image
        posterImageStatus.value = true
      })
    } catch (rejection) {
      posters.value = false
      toastFailure(rejection)
    }
  }

  const getpreviewImage = () =>
    posterImage.value ? previewImage([posterImage.value]) : Tips('您的海报尚未生成')

  const savePosterPath = useAction(async () => {
    if (!posterImage.value) return Tips('保存失败')
    if (await savePicture(posterImage.value)) posterImageClose()
  })

  return reactive({
    posters,
    posterImageStatus,
    posterImage,
    goPoster,
    posterImageClose,
    getpreviewImage,
    savePosterPath,
  })
}

export type Poster = ReturnType<typeof usePoster>
