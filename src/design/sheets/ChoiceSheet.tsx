import {ScrollView, StyleSheet} from 'react-native'
import {ChoiceRow} from './ChoiceRow'
import {DvBottomSheet} from './DvBottomSheet'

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

/** A few choices, of which one holds. */
export function ChoiceSheet<Choice extends string>(props: ChoiceSheetProps<Choice>) {
  const {visible, onClose, title, maxHeight, choices, labelOf, current, onChoose} = props

  function choose(choice: Choice) {
    onClose()
    if (choice !== current) onChoose(choice)
  }

  return (
    <DvBottomSheet visible={visible} onClose={onClose} title={title} maxHeight={maxHeight} contentStyle={styles.body}>
      <ScrollView role="radiogroup" aria-label={title} showsVerticalScrollIndicator={false}>
        {choices.map((choice, index) => (
          <ChoiceRow
            key={choice}
            label={labelOf(choice)}
            chosen={choice === current}
            divided={index > 0}
            onPress={() => choose(choice)}
          />
        ))}
      </ScrollView>
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({body: {paddingHorizontal: 0}})
