import { pickFiles } from './filePicker'

/** Lets the user pick one video. Its bytes stay on the device until they are read. Nothing on a cancel. */
export const chooseVideo = async (): Promise<File | undefined> => (await pickFiles({ accept: 'video/*' }))[0]

/** Up to `length` bytes of a file from `offset` on, under the file's own name and type. */
export const pieceOf = (file: File, offset: number, length: number): File =>
  new File([file.slice(offset, offset + length)], file.name, { type: file.type })
