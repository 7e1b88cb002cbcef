import {StyleSheet, View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface DayFaceProps {
  /** The day's number, or a word in its place. */
  text: number | string
  color: string
  /** In a filled circle, whatever its colour. */
  selected?: boolean
  ringed?: boolean
}

export const DAY_SIZE = 40

export function DayFace({text, color, selected = false, ringed = false}: DayFaceProps) {
  const {primary, primaryText} = useColors()
  const isWord = typeof text === 'string'
  return (
    <View style={[styles.room, isWord && styles.wordRoom]}>
      <View style={[styles.circle, ringed && {borderColor: primary}, selected && {backgroundColor: primary}]}>
        <DvText
          size={isWord ? '2xs' : 'base'}
          weight={isWord ? 'bold' : 'medium'}
          // "Hôm nay" fits in two lines.
          numberOfLines={isWord ? 2 : 1}
          maxFontSizeMultiplier={isWord ? 1 : 1.5}
          style={[styles.text, isWord && styles.word, {color: selected ? primaryText : color}]}
        >
          {isWord ? text.replace(' ', '\n') : text}
        </DvText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  room: {alignItems: 'center', pointerEvents: 'none'},
  // "Tomorrow" is wider than a day: its circle grows into the space beside the neighbours' numbers.
  wordRoom: {marginHorizontal: -tokens.spacing.base},
  circle: {
    minWidth: DAY_SIZE,
    height: DAY_SIZE,
    paddingHorizontal: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DAY_SIZE / 2,
    borderWidth: 1,
    borderColor: 'transparent',
  },
  text: {textAlign: 'center'},
  word: {lineHeight: Math.round(tokens.fontSize['2xs'] * tokens.lineHeight.tight)},
})
