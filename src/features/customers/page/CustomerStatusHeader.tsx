import {StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {useWarnings} from '@/entity/card/useWarnings'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import type {CustomerRecord} from '@/features/customers/customerService'
import {StatusChip} from '@/features/customers/StatusChip'

interface CustomerStatusHeaderProps {
  customer: CustomerRecord
  statusOptions: readonly FieldOption[]
}

/** The stage, and what holds the customer up. */
export function CustomerStatusHeader({customer, statusOptions}: CustomerStatusHeaderProps) {
  const t = useT()
  const colors = useColors()
  const {blocked, stale} = useWarnings(customer)
  return (
    <View style={[styles.header, {backgroundColor: colors.bgCard, borderColor: colors.divider}]}>
      <View style={styles.row}>
        <DvText variant="caption" color="tertiary">
          {t('customerDetail.status')}
        </DvText>
        {customer.status ? (
          <StatusChip status={customer.status} statusOptions={statusOptions} size="md" appearance="filled" />
        ) : (
          <DvText variant="caption" color="secondary">
            {t('customerDetail.noStage')}
          </DvText>
        )}
      </View>
      {Boolean(blocked || stale) && (
        <View style={styles.row}>
          <Warning icon="alert-circle" text={blocked} color={colors.dangerText} background={colors.dangerBg} />
          <Warning icon="time-outline" text={stale} color={colors.textSecondary} background={colors.bgHover} />
        </View>
      )}
    </View>
  )
}

function Warning({icon, text, color, background}: {icon: IconName; text: string; color: string; background: string}) {
  if (!text) return null
  return (
    <View style={[styles.warning, {backgroundColor: background}]}>
      <DvIcon name={icon} size={14} color={color} />
      <DvText variant="caption" size="xs" numberOfLines={1} style={[styles.words, {color}]}>
        {text}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    gap: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.base,
    paddingVertical: tokens.spacing.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: tokens.spacing.sm},
  warning: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    maxWidth: '100%',
    paddingHorizontal: tokens.spacing.sm,
    paddingVertical: 2,
    borderRadius: tokens.radius.sm,
  },
  words: {flexShrink: 1},
})
