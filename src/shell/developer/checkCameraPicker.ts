import * as picker from 'expo-image-picker'
import {failed, passed} from './capabilityResult'

const IMAGES: picker.ImagePickerOptions = {mediaTypes: 'images', quality: 0.8}

export async function checkCameraPicker(source: 'library' | 'camera' = 'library') {
  const fromCamera = source === 'camera'
  const {granted} = await (fromCamera
    ? picker.requestCameraPermissionsAsync()
    : picker.requestMediaLibraryPermissionsAsync())
  if (!granted) return failed(fromCamera ? '相机权限被拒绝' : '相册权限被拒绝')

  const {assets} = await (fromCamera ? picker.launchCameraAsync(IMAGES) : picker.launchImageLibraryAsync(IMAGES))
  const image = assets?.[0]
  if (!image) return failed('用户已取消')
  return passed(`${fromCamera ? '已拍摄' : '已选择'}图片：${image.fileName || image.uri.slice(-24)}`)
}
