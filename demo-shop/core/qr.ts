import { renderSVG } from 'uqr'

/** The address of a QR picture that holds the text. */
export const qrPicture = (text: string): string => `data:image/svg+xml;base64,${btoa(renderSVG(text))}`
