import {StyleSheet, useWindowDimensions, View} from 'react-native'
import {DvButton} from '@/design/controls/DvButton'
import {DvIcon, type IconName} from './DvIcon'
import {DvText} from './DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

export interface DvEmptyProps {
  icon?: IconName
  title?: string
  description?: string
  buttonText?: string
  onButtonPress?: () => void
}

const LOW_WINDOW = 700

/** What a list or screen shows when it has nothing to show: empty, failed or not allowed. */
export function DvEmpty({icon = 'document-outline', title, description, buttonText, onButtonPress}: DvEmptyProps) {
  const colors = useColors()
  const {height} = useWindowDimensions()
  const hasButton = Boolean(buttonText && onButtonPress)
  // On a small phone the picture would push the button down, under the failure's toast.
  const cramped = hasButton && height < LOW_WINDOW
  return (
    <View style={[styles.column, cramped && styles.cramped]}>
      {!cramped && <DvIcon name={icon} size={64} color={colors.textPlaceholder} />}
      <DvText weight="medium" style={[styles.centred, styles.title]}>
        {title}
      </DvText>
      {Boolean(description) && (
        <DvText variant="caption" color="tertiary" style={[styles.centred, styles.description]}>
          {description}
        </DvText>
      )}
      {hasButton && (
        <DvButton onPress={onButtonPress} style={styles.button}>
          {buttonText}
        </DvButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: {alignItems: 'center', paddingVertical: tokens.spacing['2xl'], paddingHorizontal: tokens.spacing.xl},
  cramped: {paddingTop: 0},
  centred: {textAlign: 'center'},
  title: {marginTop: tokens.spacing.md},
  description: {marginTop: tokens.spacing.xs},
  button: {marginTop: tokens.spacing.lg},
})
