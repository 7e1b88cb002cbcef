import {View} from 'react-native'

export function LegendDot({color, size}: {color: string; size: number}) {
  return <View style={{width: size, height: size, borderRadius: size / 2, backgroundColor: color}} />
}
