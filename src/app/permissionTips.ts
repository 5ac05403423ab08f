import { showModal } from '@/platform/feedback'
import { permissionFacility, type PermissionResult, type PermissionTips } from '@/platform/permissions'
import { getSystemInfo } from '@/platform/system'

const LOCATION = '<b>定位权限申请说明</b><br/>用于推荐距离您最近的门店、计算配送范围与门店距离。'

const TIPS: PermissionTips = {
  'android.permission.CAMERA':
    '<b>相机权限申请说明</b><br/>用于拍摄头像、上传评价/售后凭证、扫码识别商品与门店码。我们仅在您主动使用上述功能时调用相机。',
  'android.permission.READ_EXTERNAL_STORAGE':
    '<b>存储权限申请说明</b><br/>用于读取您选择的图片（头像、评价、售后凭证）以便上传。我们不会读取与业务无关的文件。',
  'android.permission.READ_MEDIA_IMAGES':
    '<b>相册权限申请说明</b><br/>用于读取您选择的相册图片（头像、评价、售后凭证）以便上传。我们不会读取与业务无关的图片。',
  'android.permission.WRITE_EXTERNAL_STORAGE':
    '<b>存储权限申请说明</b><br/>用于将分享海报、收款二维码等图片保存到您的设备。',
  'android.permission.ACCESS_FINE_LOCATION': LOCATION,
  'android.permission.ACCESS_COARSE_LOCATION': LOCATION,
}

/** On a Huawei phone a denied permission loses its text, and the user is sent to the settings. */
async function onComplete(result: PermissionResult): Promise<void> {
  const system = await getSystemInfo().catch(() => null)
  if (system?.brand !== 'huawei') return
  const kept = Object.entries(TIPS).filter(([permission]) => result[permission] !== 'denied')
  permissionFacility?.register(Object.fromEntries(kept))
  if (Object.values(result).includes('denied')) {
    await showModal({ content: '部分权限已被拒绝，请前往系统设置中开启后重试' })
  }
}

export function initPermissionTips(): void {
  permissionFacility?.register(TIPS)
  permissionFacility?.listen(onComplete)
}
