import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {DispatchStatusBadge} from '@/features/dispatch/status/DispatchStatusBadge'

interface DispatchCardProps {
  customerName: string
  status?: string | null
  /** The partner for the provider, the provider for the partner. */
  counterpartyName?: string | null
  regionName?: string
  timeLabel?: string
  lastEventLabel?: string
  followupCount?: number | null
  onPress: () => void
}

/** A dispatch in the list of either side. */
export function DispatchCard(props: DispatchCardProps) {
  const {customerName, status, counterpartyName, regionName, timeLabel, lastEventLabel, onPress} = props
  const t = useT()
  const styles = useStyles()
  const {infoText} = useColors()
  const followups = props.followupCount ?? 0
  const spokenCount = `${t('detailTabs.followups')}: ${followups}`
  return (
    <DvCard style={styles.card} onPress={onPress}>
      <View style={styles.line}>
        <DvText size="lg" weight="semibold" color="title" numberOfLines={1} style={styles.fill}>
          {customerName || t('customers.unnamed')}
        </DvText>
        <DispatchStatusBadge status={status} />
      </View>
      {counterpartyName ? <IconLine icon="people-circle-outline" text={counterpartyName} style={styles.line} /> : null}
      {regionName ? <IconLine icon="location-outline" text={regionName} style={styles.line} /> : null}
      <View style={styles.foot}>
        <DvText variant="caption" size="xs" color="tertiary">
          {timeLabel}
        </DvText>
        {followups > 0 && (
          <View style={styles.followups}>
            <DvIcon name="chatbubble-ellipses-outline" size={12} color={infoText} />
            <DvText variant="caption" size="xs" weight="medium" aria-label={spokenCount} style={styles.count}>
              {followups}
            </DvText>
          </View>
        )}
      </View>
      {lastEventLabel ? <IconLine icon="pulse-outline" text={lastEventLabel} style={[styles.line, styles.strip]} /> : null}
    </DvCard>
  )
}

function IconLine({icon, text, style}: {icon: IconName; text: string; style: StyleProp<ViewStyle>}) {
  const {textTertiary} = useColors()
  const styles = useStyles()
  return (
    <View style={style}>
      <DvIcon name={icon} size={14} color={textTertiary} />
      <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.fill}>
        {text}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  card: {gap: tokens.spacing.xs},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  fill: {flex: 1},
  foot: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  followups: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.sm,
    borderRadius: tokens.radius.pill,
    backgroundColor: colors.infoBg,
  },
  count: {color: colors.infoText},
  strip: {
    margin: -tokens.spacing.base,
    marginTop: tokens.spacing.xs,
    paddingVertical: 6,
    paddingHorizontal: tokens.spacing.base,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.divider,
    backgroundColor: colors.bgPage,
  },
}))
