import {StyleSheet, View} from 'react-native'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvChip} from '@/design/controls/DvChip'
import {SheetField} from '@/design/inputs/SheetInput'
import {tokens} from '@/design/theme/tokens'
import type {DocumentForm} from './useDocumentForm'

/** The status that a new document starts in. Later it is changed on the document's page. */
export function StartStatusField({form: {entity, statuses, editing, draft, change}}: {form: DocumentForm}) {
  const t = useT()
  const runtimeText = useRuntimeText()
  if (editing) return null
  return (
    <SheetField quiet label={t('common.status')}>
      <View role="group" aria-label={t('common.status')} style={styles.chips}>
        {statuses.map(status => (
          <DvChip
            key={status}
            appearance="solid"
            label={runtimeText(`${entity}.status.${status}`, status)}
            selected={status === draft.status}
            onPress={() => change({status})}
          />
        ))}
      </View>
    </SheetField>
  )
}

const styles = StyleSheet.create({chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm}})
