import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {ErrorLine} from '@/design/content/ErrorLine'
import {DvButton} from '@/design/controls/DvButton'
import {PickRow} from '@/design/picking/PickRow'
import {tokens} from '@/design/theme/tokens'
import {useLoaded} from '@/entity/loading/useLoaded'
import {getPublicSeaDepartments} from '@/features/customers/publicSeaService'
import {flattenDepartments} from './flattenDepartments'

interface PublicSeaDepartmentPickerProps {
  value?: string | null
  /** A tap on the chosen department reports none. */
  onChange: (id: string | undefined) => void
}

/** The departments of the pool as a tree, of which one may be chosen. */
export function PublicSeaDepartmentPicker({value, onChange}: PublicSeaDepartmentPickerProps) {
  const t = useT()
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
    <View role="radiogroup" style={styles.rows}>
      {rows.map(({id, label, depth}) => (
        <PickRow
          key={id}
          label={label}
          chosen={id === value}
          look="filled"
          onPress={() => onChange(id === value ? undefined : id)}
          leading={depth > 0 && <View style={{width: depth * tokens.spacing.base - tokens.spacing.sm}} />}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  // The rows reach from edge to edge of the sheet.
  rows: {marginHorizontal: -tokens.spacing.base},
  failed: {alignItems: 'center', paddingTop: tokens.spacing.sm},
  note: {textAlign: 'center', paddingVertical: tokens.spacing.md},
})
