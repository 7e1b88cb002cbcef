import {StyleSheet, View} from 'react-native'
import {useLanguage} from '@/core/language/useT'
import type {IconName} from '@/design/content/DvIcon'
import {DvChip} from '@/design/controls/DvChip'
import {FieldError} from '@/design/inputs/FieldError'
import {tokens} from '@/design/theme/tokens'
import {labelText, optionText} from './labelText'
import type {MetadataFieldInputProps} from './MetadataFieldInput'

export interface OptionChipsProps extends MetadataFieldInputProps {
  /** By an option's value. */
  icons?: ReadonlyMap<string, IconName>
  /** Such a chip is dimmed, and a press only asks why. */
  isDisabled?: (value: string) => boolean
  onDisabledPress?: (value: string) => void
}

/** A field's options as chips. A choice can be changed, but not taken back. */
export function OptionChips({field, value, onChange, error, disabled, icons, isDisabled, onDisabledPress}: OptionChipsProps) {
  const lang = useLanguage()
  return (
    <View>
      <View role="group" aria-label={labelText(field.label, lang)} style={styles.row}>
        {field.options?.map(option => {
          const refused = isDisabled?.(option.value)
          return (
            <DvChip
              key={option.value}
              appearance="solid"
              label={optionText(option, lang)}
              icon={icons?.get(option.value)}
              selected={option.value === value}
              disabled={disabled}
              style={refused && styles.refused}
              onPress={() => (refused ? onDisabledPress?.(option.value) : onChange(option.value))}
            />
          )
        })}
      </View>
      <FieldError text={error} />
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  refused: {opacity: 0.45},
})
