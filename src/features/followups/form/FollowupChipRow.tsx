import {StyleSheet, View} from 'react-native'
import {useLanguage} from '@/core/language/useT'
import type {IconName} from '@/design/content/DvIcon'
import {DvChip} from '@/design/controls/DvChip'
import {FieldError} from '@/design/inputs/FieldError'
import {tokens} from '@/design/theme/tokens'
import {labelText} from '@/entity/fields/labelText'
import type {MetadataFieldInputProps} from '@/entity/fields/MetadataFieldInput'

const FOLLOWUP_METHOD_ICONS = new Map<string, IconName>([
  ['phone', 'call-outline'],
  ['call', 'call-outline'],
  ['whatsapp', 'logo-whatsapp'],
  ['sms', 'chatbox-outline'],
  ['video', 'videocam-outline'],
  ['visit', 'location-outline'],
  ['in_person', 'person-outline'],
  ['email', 'mail-outline'],
  ['other', 'ellipsis-horizontal'],
])

interface FollowupChipRowProps extends MetadataFieldInputProps {
  /** Such a chip is dimmed, and a press only asks why. */
  isDisabled?: (value: string) => boolean
  onDisabledPress?: (value: string) => void
}

/** A field's options as chips, the methods with their icons. A choice can be changed, but not taken back. */
export function FollowupChipRow({field, value, onChange, error, disabled, isDisabled, onDisabledPress}: FollowupChipRowProps) {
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
              label={labelText(option.label, lang)}
              icon={field.key === 'method' ? FOLLOWUP_METHOD_ICONS.get(option.value) : undefined}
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
