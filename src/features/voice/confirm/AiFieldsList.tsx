import {Pressable, StyleSheet, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import {valueInWords} from '@/entity/fields/valueInWords'

export interface AiFieldsListProps {
  entries: [key: string, value: unknown][]
  fieldConfig: FieldConfig[]
  adopted: Record<string, boolean>
  onToggle: (key: string) => void
  disabled: boolean
}

/** What the AI heard about the customer, each to be adopted or not. */
export function AiFieldsList({entries, fieldConfig, adopted, onToggle, disabled}: AiFieldsListProps) {
  const t = useT()
  const lang = useLanguage()
  const {primary, textTertiary} = useColors()
  const listed = (texts: string[]) => texts.join(t('common.listSeparator'))
  return (
    <View style={styles.list}>
      <DvText variant="caption" color="secondary">
        {t(entries.length ? 'voice.confirm.aiFieldsHint' : 'voice.confirm.aiFieldsEmpty')}
      </DvText>
      {entries.map(([key, value]) => {
        const field = fieldConfig.find(each => each.key === key)
        const checked = adopted[key] === true
        return (
          <Pressable
            key={key}
            role="checkbox"
            aria-checked={checked}
            disabled={disabled}
            onPress={() => onToggle(key)}
            style={styles.row}
          >
            <DvIcon name={checked ? 'checkmark-circle' : 'ellipse-outline'} color={checked ? primary : textTertiary} />
            <View style={styles.texts}>
              <DvText variant="caption" color="secondary">
                {labelText(field?.label, lang) || key}
              </DvText>
              <DvText weight="medium">{valueInWords(field, value, lang, listed)}</DvText>
            </View>
          </Pressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  list: {gap: tokens.spacing.sm, paddingVertical: tokens.spacing.md},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md, minHeight: tokens.touchTarget.min},
  texts: {flex: 1, alignItems: 'flex-start'},
})
