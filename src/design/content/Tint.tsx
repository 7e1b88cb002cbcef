import {StyleSheet, View} from 'react-native'

/** A faint wash of a colour behind what its parent holds, in either scheme and any brand. The parent clips it. */
export function Tint({color}: {color: string}) {
  return <View style={[styles.tint, {backgroundColor: color}]} />
}

const styles = StyleSheet.create({tint: {...StyleSheet.absoluteFill, opacity: 0.12, pointerEvents: 'none'}})
