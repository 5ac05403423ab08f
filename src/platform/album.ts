import { imageFile } from './images'
import { requirePermission } from './permissions'
import { isNative, shell } from './shell'
import { dataUrlOf, readFile } from './transfer'

const ALBUM = '禾岚'

function saveAsDownload(file: File) {
  const href = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href, download: file.name }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}

async function saveInShell(file: File) {
  const { Media } = await import('@capacitor-community/media')
  const path = await dataUrlOf(file)
  if (shell === 'ios') return void (await Media.savePhoto({ path }))

  await requirePermission('album')
  // Android saves only into an album, which the app has to create first.
  const findAlbum = async () => (await Media.getAlbums()).albums.find(({ name }) => name === ALBUM)
  const album = (await findAlbum()) ?? (await Media.createAlbum({ name: ALBUM }).then(findAlbum))
  await Media.savePhoto({ path, albumIdentifier: album?.identifier })
}

/** Saves a local or remote picture to the photo album; a browser downloads it. Rejects when it fails. */
export async function saveImageToAlbum(address: string): Promise<void> {
  const file = imageFile(await readFile(address))
  return isNative ? saveInShell(file) : saveAsDownload(file)
}
