import { imageFile } from './images'
import { isNative, shell } from '@/platform/shell'
import { dataUrlOf, readFile } from '@/platform/transfer'

const ALBUM = '禾岚'

function saveAsDownload(file: File) {
  const href = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href, download: file.name }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}

async function saveInShell(save: 'savePhoto' | 'saveVideo', path: string) {
  const { Media } = await import('@capacitor-community/media')
  if (shell === 'ios') return void (await Media[save]({ path }))

  // Android saves only into an album, which the app has to create first. Being its own, that needs no permission.
  const findAlbum = async () => (await Media.getAlbums()).albums.find(({ name }) => name === ALBUM)
  const album = (await findAlbum()) ?? (await Media.createAlbum({ name: ALBUM }).then(findAlbum))
  await Media[save]({ path, albumIdentifier: album?.identifier })
}

/** Saves a local or remote picture to the photo album; a browser downloads it. Rejects when it fails. */
export async function saveImageToAlbum(address: string): Promise<void> {
  const file = imageFile(await readFile(address))
  return isNative ? saveInShell('savePhoto', await dataUrlOf(file)) : saveAsDownload(file)
}

/** Saves a local or remote MP4 video in the same way. */
export async function saveVideoToAlbum(address: string): Promise<void> {
  const file = new File([await readFile(address)], `video-${Date.now()}.mp4`, { type: 'video/mp4' })
  if (!isNative) return saveAsDownload(file)

  // The plugin gets a finished file: on iOS it crashes the app over an address that it cannot read.
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const place = { directory: Directory.Cache, path: file.name }
  const [, data = ''] = (await dataUrlOf(file)).split(',')
  const { uri } = await Filesystem.writeFile({ ...place, data })
  await saveInShell('saveVideo', uri).finally(() => Filesystem.deleteFile(place).catch(() => {}))
}
