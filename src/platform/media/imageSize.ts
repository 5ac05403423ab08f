export interface ImageSize {
  width: number
  height: number
}

export const loadImage = (src: string) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image()
    image.onload = () => resolve(image)
    image.onerror = () => reject(new Error('The picture could not be loaded'))
    image.src = src
  })

/** The natural size of a picture. Rejects when it cannot be loaded. */
export async function getImageInfo(src: string): Promise<ImageSize> {
  const { naturalWidth, naturalHeight } = await loadImage(src)
  return { width: naturalWidth, height: naturalHeight }
}
