import {Linking} from 'react-native'
import {failed, passed} from './capabilityResult'

const NUMBER = '+971500000001'

export async function checkPhoneState() {
  const link = `tel:${NUMBER}`
  if (!(await Linking.canOpenURL(link))) return failed('设备不支持电话链接，可能是模拟器')
  await Linking.openURL(link)
  return passed(`已打开拨号界面（${NUMBER}）。通话状态监听为可选，没有监听时由用户在挂断后手动确认`)
}
