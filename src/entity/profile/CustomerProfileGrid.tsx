import {StyleSheet, View} from 'react-native'
import {useLanguage} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {AttachmentList} from '@/entity/attachments/AttachmentList'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {InfoBlock, InfoCard} from './InfoCard'
import {COLUMNS, profileOf, rowsOf} from './profileCells'

interface CustomerProfileGridProps {
  /** Any record: a value is its own member, else that of its `metadata`. */
  customer: object
  /** In the order to show. */
  fields: readonly FieldConfig[]
}

/** The values of a record's configured fields in three columns, and its files below them. */
export function CustomerProfileGrid({customer, fields}: CustomerProfileGridProps) {
  const {cells, attachments} = profileOf(customer, fields, useLanguage())
  const {borderColor} = useColors()
  const rows = rowsOf(cells)
  return (
    <>
      {rows.length > 0 && (
        <DvCard padding="none">
          {rows.map((row, index) => (
            <View key={index} style={[styles.row, {borderColor}, index > 0 && styles.lineAbove]}>
              {row.map(({key, label, text, wide}, column) => (
                <View
                  key={key}
                  accessible
                  style={[styles.cell, {borderColor}, wide ? styles.wide : column < COLUMNS - 1 && styles.lineAfter]}
                >
                  <DvText variant="caption" size="2xs" color="tertiary" numberOfLines={1}>
                    {label}
                  </DvText>
                  <DvText size="sm" weight="semibold" style={styles.value}>
                    {text}
                  </DvText>
                </View>
              ))}
            </View>
          ))}
        </DvCard>
      )}
      {attachments.map(({key, label, files}) => (
        <InfoCard key={key}>
          <InfoBlock label={label}>
            <AttachmentList files={files} />
          </InfoBlock>
        </InfoCard>
      ))}
    </>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', minHeight: 60},
  cell: {width: `${100 / COLUMNS}%`, paddingHorizontal: 10, paddingVertical: tokens.spacing.sm},
  wide: {width: '100%'},
  lineAbove: {borderTopWidth: StyleSheet.hairlineWidth},
  lineAfter: {borderEndWidth: StyleSheet.hairlineWidth},
  value: {lineHeight: 18},
})
