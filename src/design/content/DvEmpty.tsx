import {StyleSheet, View} from 'react-native'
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

/** What a list or screen shows when it has nothing to show: empty, failed or not allowed. */
export function DvEmpty({icon = 'document-outline', title, description, buttonText, onButtonPress}: DvEmptyProps) {
  const colors = useColors()
  return (
    <View style={styles.column}>
      <DvIcon name={icon} size={64} color={colors.textPlaceholder} />
      <DvText weight="medium" style={[styles.centred, styles.title]}>
        {title}
      </DvText>
      {Boolean(description) && (
        <DvText variant="caption" color="tertiary" style={[styles.centred, styles.description]}>
          {description}
        </DvText>
      )}
      {Boolean(buttonText && onButtonPress) && (
        <DvButton onPress={onButtonPress} style={styles.button}>
          {buttonText}
        </DvButton>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: {alignItems: 'center', paddingVertical: tokens.spacing['2xl'], paddingHorizontal: tokens.spacing.xl},
  centred: {textAlign: 'center'},
  title: {marginTop: tokens.spacing.md},
  description: {marginTop: tokens.spacing.xs},
  button: {marginTop: tokens.spacing.lg},
})
