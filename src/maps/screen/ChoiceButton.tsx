import {useState} from 'react'
import {Pressable} from 'react-native'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {ChoiceSheet} from '@/design/sheets/ChoiceSheet'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useSmallPhone} from '@/design/theme/useSmallPhone'

interface ChoiceButtonProps<Choice> {
  icon: IconName
  title: string
  maxHeight: `${number}%`
  choices: readonly Choice[]
  labelOf: (choice: Choice) => string
  current: Choice
  onChoose: (choice: Choice) => void
}

/** Stands beside a map's tabs: it shows the current choice, and opens the sheet with all of them. */
export function ChoiceButton<Choice extends string>({icon, ...sheet}: ChoiceButtonProps<Choice>) {
  const styles = useStyles()
  const [choosing, setChoosing] = useState(false)
  // On a small phone the tabs need the room of the arrow.
  const small = useSmallPhone()
  const label = sheet.labelOf(sheet.current)
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${sheet.title}: ${label}`}
        hitSlop={4}
        onPress={() => setChoosing(true)}
        style={({pressed}) => [styles.button, pressed && styles.pressed]}
      >
        <DvIcon name={icon} size={16} />
        <DvText variant="caption" weight="medium" color="primary">
          {label}
        </DvText>
        {!small && <DvIcon name="chevron-down" size={14} />}
      </Pressable>
      <ChoiceSheet {...sheet} visible={choosing} onClose={() => setChoosing(false)} />
    </>
  )
}

const useStyles = themedStyles(colors => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    minHeight: 36,
    paddingHorizontal: tokens.spacing.sm,
    borderRadius: tokens.radius.pill,
    backgroundColor: colors.bgHover,
  },
  pressed: {opacity: 0.6},
}))
