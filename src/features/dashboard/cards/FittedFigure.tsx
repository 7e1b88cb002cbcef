import {useState} from 'react'
import {Platform, StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'

const SIZE = 16
const SMALLEST = 0.5
/** The width of a semibold digit, as a share of the font's size. */
const DIGIT_WIDTH = 0.62

/** One line that shrinks rather than wraps. A browser doesn't do that by itself, so there its size is reckoned. */
export function FittedFigure({children}: {children: string}) {
  const [room, setRoom] = useState(0)
  const scale = room ? Math.min(Math.max(room / (children.length * DIGIT_WIDTH * SIZE), SMALLEST), 1) : 1
  return (
    <View onLayout={Platform.OS === 'web' ? ({nativeEvent}) => setRoom(nativeEvent.layout.width) : undefined}>
      <DvText weight="semibold" numberOfLines={1} adjustsFontSizeToFit minimumFontScale={SMALLEST} style={[styles.figure, {fontSize: SIZE * scale}]}>
        {children}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({figure: {lineHeight: 20, letterSpacing: -0.3, fontVariant: ['tabular-nums']}})
