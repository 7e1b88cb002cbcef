import {StyleSheet} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {SingleChoiceChips} from '@/entity/filters/FilterChips'
import {labelledOptions} from '@/entity/filters/labelledOptions'

interface StatusFilterChipsProps {
  options: FieldOption[]
  value: string | undefined
  onChange: (status: string | undefined) => void
}

/** One stage of all; those in which a customer's course ends stand apart. */
export function StatusFilterChips({options, ...choice}: StatusFilterChipsProps) {
  const t = useT()
  const {borderColor} = useColors()
  const stages = labelledOptions(options, useLanguage())
  const terminal = stages.filter(stage => stage.isTerminal)
  return (
    <>
      <SingleChoiceChips {...choice} options={stages.filter(stage => !stage.isTerminal)} />
      {terminal.length > 0 && (
        <DvText variant="caption" color="tertiary" style={[styles.terminal, {borderTopColor: borderColor}]}>
          {t('customers.filterStatusTerminal')}
        </DvText>
      )}
      <SingleChoiceChips {...choice} options={terminal} />
    </>
  )
}

const styles = StyleSheet.create({
  terminal: {marginTop: tokens.spacing.xs, paddingTop: tokens.spacing.sm, borderTopWidth: StyleSheet.hairlineWidth},
})
