import { computed, reactive, ref } from 'vue'
import { recordOf, recordsOf } from '@/api/client/reply'
import { getSpreadPosterInfo, type SpreadPosterInfo } from '@/api/partners/commission'
import { useAction } from '@/composables/useAction'
import { useResource } from '@/composables/useResource'
import { getImageInfo } from '@/platform/media/imageSize'
import { qrDataUrl } from '@/platform/media/qrImage'
import { dataUrlOf, readFile } from '@/platform/transfer'
import { userPosterCanvas } from '@/services/poster'
import { Tips } from '@/services/tips'
import { useAppStore } from '@/store'
import { $config } from '@/utils/config'
import { serverUrl } from '@/utils/serverUrl'

// Drawing passes over a picture that it cannot load, so each is fetched first, where a loss is noticed.
const download = async (address?: string) => (address ? dataUrlOf(await readFile(serverUrl(address))) : '')

/** One invitation poster for each of the server's backgrounds, as wide as `slotWidth` measures in px. */
export function usePosters(slotWidth: () => number | undefined) {
  const val = `${$config.HTTP_REQUEST_URL}?spid=${useAppStore().uid}`
  const posterImage = ref<string[]>([])
  const hg = ref(473)
  let wd = 305

  async function fitTo(background: string) {
    wd = slotWidth() || wd
    const size = await getImageInfo(background).catch(() => undefined)
    if (size?.width && size.height) hg.value = Math.round((wd * size.height) / size.width)
  }

  async function compose({ spread, avatar, qrcode, nickname, site_name }: SpreadPosterInfo) {
    const codeSrc = await qrDataUrl(val)
    const face = await download(avatar)
    // The posters carry our own code, so they can do without the server's.
    await download(qrcode).catch(() => {})
    for (const [index, { pic }] of recordsOf(spread).entries()) {
      const background = await download(pic)
      await fitTo(background)
      const images = [codeSrc, background, face]
      posterImage.value[index] = await userPosterCanvas(
        images,
        nickname ?? '',
        site_name ?? '',
        index,
        wd,
        hg.value,
      )
    }
  }

  const spreadMsg = useAction(compose, { loading: '海报生成中', onError: () => Tips('海报生成失败') })
  const info = useResource(() => getSpreadPosterInfo().then(recordOf), { silent: true, onLoaded: spreadMsg })

  return reactive({
    posterImage,
    hg,
    spreadData: computed(() => (info.data ? recordsOf(info.data.spread) : [{ pic: '' }])),
    isWorking: computed(() => info.loading || spreadMsg.busy),
    retry: () => info.reload(),
  })
}
