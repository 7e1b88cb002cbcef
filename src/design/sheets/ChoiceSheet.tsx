import {useRef} from 'react'
import {Pressable, ScrollView, StyleSheet} from 'react-native'
import {DvBottomSheet} from './DvBottomSheet'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

interface ChoiceSheetProps<Choice extends string> {
  visible: boolean
  onClose: () => void
  title: string
  maxHeight: string
  choices: readonly Choice[]
  labelOf: (choice: Choice) => string
  current: Choice
  /** Called after the sheet has been told to close, and only for another choice than the current one. */
  onChoose: (choice: Choice) => void
}

const ROWS_ABOVE = 3

/** Choices of which one holds. A long list opens at that one. */
export function ChoiceSheet<Choice extends string>(props: ChoiceSheetProps<Choice>) {
  const {visible, onClose, title, maxHeight, choices, labelOf, current, onChoose} = props
  const {primary} = useColors()
  const list = useRef<ScrollView>(null)

  function showCurrent(_width: number, height: number) {
    const hidden = choices.indexOf(current) - ROWS_ABOVE
    if (hidden > 0) list.current?.scrollTo({y: (hidden * height) / choices.length, animated: false})
  }

  function choose(choice: Choice) {
    onClose()
    if (choice !== current) onChoose(choice)
  }

  return (
    <DvBottomSheet visible={visible} onClose={onClose} title={title} maxHeight={maxHeight}>
      <ScrollView ref={list} role="radiogroup" aria-label={title} showsVerticalScrollIndicator={false} onContentSizeChange={showCurrent}>
        {choices.map(choice => {
          const chosen = choice === current
          return (
            <Pressable
              key={choice}
              accessibilityRole="radio"
              aria-checked={chosen}
              onPress={() => choose(choice)}
              style={({pressed}) => [styles.row, pressed && styles.pressed]}
            >
              <DvText
                size="lg"
                weight={chosen ? 'semibold' : 'regular'}
                color={chosen ? 'brand' : 'primary'}
                style={styles.label}
              >
                {labelOf(choice)}
              </DvText>
              {chosen && <DvIcon name="checkmark" size={20} color={primary} />}
            </Pressable>
          )
        })}
      </ScrollView>
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: 52, gap: tokens.spacing.md},
  pressed: {opacity: 0.6},
  label: {flex: 1},
})
