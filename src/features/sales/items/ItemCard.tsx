import {memo, type Ref} from 'react'
import {View} from 'react-native'
import {textIn} from '@/core/http/listIn'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {ActionChip} from '@/design/controls/ActionChip'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {EchoInput} from '@/design/inputs/EchoInput'
import {FieldError} from '@/design/inputs/FieldError'
import {NumberBox} from '@/design/inputs/NumberBox'
import {hasSeparators, isNoNumber, type HeldNumber} from '@/design/inputs/readNumber'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {ItemRow} from './itemRows'
import {NUMBER_FIELDS, type ItemField} from './quoteItem'

interface ItemCardProps {
  row: ItemRow
  index: number
  errorText?: string
  ref?: Ref<View>
  onType: (index: number, field: ItemField, value: HeldNumber) => void
  onPick: (index: number) => void
  onRemove: (index: number) => void
}

const CAPTIONS = {quantity: 'quotes.items.qty', unitPrice: 'quotes.items.unitPrice', amount: 'quotes.items.amount'} as const

export const ItemCard = memo(function ItemCard({row, index, errorText, ref, onType, onPick, onRemove}: ItemCardProps) {
  const t = useT()
  const styles = useStyles()
  const {danger} = useColors()
  const {item, typed} = row
  const name = textIn(item.productName)
  const removal = labelled(useLanguage(), t('common.delete'), name || `${t('quotes.items.productName')} ${index + 1}`)
  const isSeparated = NUMBER_FIELDS.some(field => isNoNumber(typed[field]) && hasSeparators(String(typed[field])))
  return (
    <View ref={ref} style={styles.card}>
      <View style={styles.head}>
        <ActionChip icon="search" label={t('quotes.items.pick')} onPress={() => onPick(index)} />
        <DvIconButton icon="trash-outline" label={removal} size={18} color={danger} onPress={() => onRemove(index)} />
      </View>
      <EchoInput
        placeholder={t('quotes.items.productName')}
        value={name}
        onChangeText={text => onType(index, 'productName', text)}
      />
      <EchoInput
        placeholder={t('quotes.items.spec')}
        value={textIn(item.specification)}
        onChangeText={text => onType(index, 'specification', text)}
      />
      <View style={styles.numbers}>
        {NUMBER_FIELDS.map(field => (
          <View key={field} style={styles.number}>
            <DvText variant="caption" color="tertiary" numberOfLines={1}>
              {t(CAPTIONS[field])}
            </DvText>
            <NumberBox
              accessibilityLabel={t(CAPTIONS[field])}
              placeholder="0"
              selectTextOnFocus
              contentStyle={styles.digits}
              value={typed[field] ?? String(item[field] ?? '')}
              onChange={(number, text) => onType(index, field, number ?? text)}
              quiet
            />
          </View>
        ))}
      </View>
      <FieldError text={isSeparated ? t('common.plainNumber') : errorText} />
    </View>
  )
})

const useStyles = themedStyles(colors => ({
  card: {
    gap: tokens.spacing.sm,
    marginBottom: tokens.spacing.sm,
    padding: tokens.spacing.md,
    paddingTop: tokens.spacing.xs,
    borderWidth: 1,
    borderColor: colors.borderColor,
    borderRadius: tokens.radius.card,
  },
  head: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: -tokens.spacing.xs},
  numbers: {flexDirection: 'row', gap: tokens.spacing.sm},
  number: {flex: 1, minWidth: 0, gap: tokens.spacing.xs},
  // Three boxes share the line of a narrow phone.
  digits: {paddingHorizontal: tokens.spacing.sm, minWidth: 0},
}))
