// What `exposePlatform` lets a test call.
export { getLocation } from '@/platform/location'
export {
  getProviderProfile,
  getProviders,
  providerSignOn,
  requestPayment,
  shareToWeChat,
} from '@/platform/providers'
export { saveVideoToAlbum } from '@/platform/media/album'
export { uploadFile } from '@/platform/transfer'
