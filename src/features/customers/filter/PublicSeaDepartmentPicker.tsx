import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvButton} from '@/design/controls/DvButton'
import {ChoiceRow} from '@/design/sheets/ChoiceRow'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getPublicSeaDepartments} from '@/features/customers/publicSeaService'
import {flattenDepartments} from './flattenDepartments'

export interface PublicSeaDepartmentPickerProps {
  value?: string | null
  /** A tap on the chosen department reports none. */
  onChange: (id: string | undefined) => void
}

/** The departments of the pool as a tree, of which one may be chosen. */
export function PublicSeaDepartmentPicker({value, onChange}: PublicSeaDepartmentPickerProps) {
  const t = useT()
  const {bgHover} = useColors()
  const [retries, setRetries] = useState(0)
  const {data = [], error, loading} = useLoaded(retries, () => getPublicSeaDepartments({force: retries > 0}))
  const rows = flattenDepartments(data, useLanguage())

  if (error) {
    return (
      <View style={styles.failed}>
        <ErrorLine message={t('customers.departmentsLoadFailed')} />
        <DvButton variant="text" size="sm" onPress={() => setRetries(retries + 1)}>
          {t('common.retry')}
        </DvButton>
      </View>
    )
  }
  if (rows.length === 0) {
    return (
      <DvText variant="caption" color="tertiary" style={styles.note}>
        {t(loading ? 'common.loading' : 'customers.noPublicSeaDepartments')}
      </DvText>
    )
  }
  return (
    <View role="radiogroup">
      {rows.map(({id, label, depth}, index) => (
        <ChoiceRow
          key={id}
          label={label}
          chosen={id === value}
          divided={index > 0}
          onPress={() => onChange(id === value ? undefined : id)}
          style={[
            {paddingStart: tokens.spacing.xs + depth * tokens.spacing.base},
            id === value && {backgroundColor: bgHover},
          ]}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  failed: {alignItems: 'center', paddingTop: tokens.spacing.sm},
  note: {textAlign: 'center', paddingVertical: tokens.spacing.md},
})
