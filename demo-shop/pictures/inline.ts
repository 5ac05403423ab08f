import { renderSVG } from 'uqr'

/** An address that holds the picture itself. */
export const inlinePicture = (svg: string): string =>
  `data:image/svg+xml;base64,${Buffer.from(svg).toString('base64')}`

/** The address of a QR picture that holds the text. */
export const qrPicture = (text: string): string => inlinePicture(renderSVG(text))
