import type {ReactNode} from 'react'
import {Pressable, View} from 'react-native'
import {BETWEEN_FACTS} from '@/core/language/dotted'
import {useT} from '@/core/language/useT'
import {cardSurface} from '@/design/content/DvCard'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {spokenActions, type SpokenAction} from '@/design/lists/spokenActions'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {buildCardFieldRows, type CardFieldRow} from '@/entity/cardFields/cardFields'
import {CardFieldLine} from './CardFieldLine'
import {CardSwipeRow, type CardAction} from './CardSwipeRow'
import {dialPhone, placeQuery, searchOnMap} from './contactLinks'
import type {EntityCardData} from './entityCardData'
import {ioniconForAction} from './ioniconForAction'
import {maskPhone} from './maskPhone'
import {useWarnings} from './useWarnings'

export interface EntityCardModernProps<Data extends EntityCardData, Action extends CardAction> {
  data: Data
  /** Default: company, telephone, address and tags of `data`. */
  fields?: CardFieldRow[] | null
  /** Stands after the name. */
  statusSlot?: ReactNode
  /** Stands below the lines, such as a warning of duplicates. */
  badgeSlot?: ReactNode
  /** What a tap on the badge does, for a screen reader. */
  badgeAction?: SpokenAction
  scoreLabel?: string
  onPress?: (id: string) => void
  onLongPress?: (data: Data) => void
  /** The address was tapped; the map opens right after. */
  onAddressTap?: (data: Data) => void
  primaryAction?: Action
  primaryActionLabel?: string
  onPrimaryPress?: (action: Action, data: Data) => void
  swipeActions?: readonly Action[]
  swipeActionLabel?: (key: string) => string | undefined
  onSwipeAction?: (action: Action, data: Data) => void
  triggerHint?: boolean
  onHintShown?: () => void
}

const LONG_PRESS = 350

/** The card of every list. All it shows comes from its properties. */
export function EntityCardModern<Data extends EntityCardData, Action extends CardAction>(
  props: EntityCardModernProps<Data, Action>,
) {
  const {data, fields, onPress, onLongPress, onAddressTap, swipeActions = [], triggerHint, onHintShown} = props
  const t = useT()
  const styles = useStyles()
  const labelOf = ({key}: Action) => props.swipeActionLabel?.(key) || key
  const runSwipeAction = (action: Action) => props.onSwipeAction?.(action, data)
  const openMap = (address: string) => {
    onAddressTap?.(data)
    void searchOnMap(placeQuery(address, data), address)
  }
  const rows = fields ?? defaultRows(data)
  const primary =
    props.primaryAction && props.primaryActionLabel
      ? {action: props.primaryAction, label: props.primaryActionLabel}
      : null
  const runPrimary = () => primary && props.onPrimaryPress?.(primary.action, data)

  // For a screen reader the card is one stop, and these are what can be done there besides opening it.
  const shortcuts = [
    ...rows.flatMap(row => {
      if (row.kind === 'phone') return [{label: t('contact.callPhone', {phone: row.text}), run: () => dialPhone(row.text)}]
      return row.kind === 'address' ? [{label: t('contact.openMap'), run: () => openMap(row.text)}] : []
    }),
    ...(props.badgeAction ? [props.badgeAction] : []),
    ...(primary ? [{label: primary.label, run: runPrimary}] : []),
    ...swipeActions.map(action => ({label: labelOf(action), run: () => runSwipeAction(action)})),
  ]

  const card = (
    <Pressable
      onPress={() => onPress?.(data.id)}
      onLongPress={onLongPress && (() => onLongPress(data))}
      delayLongPress={LONG_PRESS}
      {...spokenActions(shortcuts)}
      accessibilityHint={tappableTexts(rows, props.badgeAction) || undefined}
      style={({pressed}) => [styles.card, pressed && styles.pressed]}
    >
      <View style={styles.header}>
        <DvText variant="subtitle" weight="semibold" color="title" numberOfLines={1} style={styles.name}>
          {data.name}
        </DvText>
        <View style={styles.status}>
          {props.statusSlot}
          <ScoreChip score={data.score} label={props.scoreLabel} />
        </View>
      </View>
      {rows.map(row => (
        <CardFieldLine key={row.key} row={row} onCall={dialPhone} onOpenMap={openMap} />
      ))}
      {Boolean(data.isStageBlocked || data.staleNoFollowup?.stale) && <Warnings {...data} />}
      {props.badgeSlot}
      {data.bottomMetaText ? <MetaLine text={data.bottomMetaText} /> : null}
      {primary && <PrimaryButton icon={primary.action.icon} label={primary.label} onPress={runPrimary} />}
    </Pressable>
  )
  if (swipeActions.length === 0) return card
  return (
    <CardSwipeRow
      actions={swipeActions}
      labelOf={labelOf}
      onAction={runSwipeAction}
      triggerHint={triggerHint}
      onHintShown={onHintShown}
    >
      {card}
    </CardSwipeRow>
  )
}

const defaultRows = ({company, phone, addressText: address, tags}: EntityCardData) => {
  const values: Record<string, unknown> = {company, phone, address, tags}
  return buildCardFieldRows('customers', Object.keys(values), key => values[key])
}

/** Android names a card by the texts in it, but leaves out those that can be tapped. */
const tappableTexts = (rows: CardFieldRow[], badge?: SpokenAction) =>
  rows
    .map(row => (row.kind === 'phone' ? maskPhone(row.text) : row.kind === 'address' ? row.text : undefined))
    .concat(badge?.label)
    .filter(Boolean)
    .join(', ')

function ScoreChip({score, label}: {score?: number | null; label?: string}) {
  const styles = useStyles()
  if (typeof score !== 'number' || !(score > 0)) return null
  return (
    <DvText size="sm" weight="semibold" style={styles.score}>
      {score}
      {Boolean(label) && (
        <DvText size="2xs" color="secondary">
          {` ${label}`}
        </DvText>
      )}
    </DvText>
  )
}

/** A fact that doesn't fit goes to the next line whole: broken in two, a Latin name in an Arabic line falls apart. */
function MetaLine({text}: {text: string}) {
  const styles = useStyles()
  return (
    <View style={styles.facts}>
      {text.split(BETWEEN_FACTS).map((fact, index) => (
        <DvText key={index} variant="caption" color="tertiary" numberOfLines={1}>
          {fact}
        </DvText>
      ))}
    </View>
  )
}

/** A stage that has stalled, and a customer whom nobody has spoken to. */
function Warnings(data: EntityCardData) {
  const styles = useStyles()
  const {danger, dangerText, textTertiary} = useColors()
  const {blocked, stale} = useWarnings(data)
  return (
    <>
      {blocked !== '' && (
        <View style={[styles.line, styles.blocked]}>
          <DvIcon name="alert-circle" size={14} color={danger} />
          <DvText variant="caption" size="xs" numberOfLines={1} style={[styles.warning, {color: dangerText}]}>
            {blocked}
          </DvText>
        </View>
      )}
      {stale !== '' && (
        <View style={styles.line}>
          <DvIcon name="time-outline" size={13} color={textTertiary} />
          <DvText variant="caption" color="tertiary" numberOfLines={1} style={styles.warning}>
            {stale}
          </DvText>
        </View>
      )}
    </>
  )
}

function PrimaryButton({icon, label, onPress}: {icon: string; label: string; onPress: () => void}) {
  const styles = useStyles()
  const {primaryText} = useColors()
  return (
    <Pressable
      onPress={onPress}
      hitSlop={6}
      accessibilityRole="button"
      accessibilityLabel={label}
      importantForAccessibility="no"
      style={({pressed}) => [styles.line, styles.primary, pressed && styles.primaryPressed]}
    >
      <DvIcon name={ioniconForAction(icon)} size={14} color={primaryText} />
      <DvText size="sm" weight="semibold" numberOfLines={1} style={styles.primaryLabel}>
        {label}
      </DvText>
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  pressed: {transform: [{scale: 0.98}], opacity: 0.95},
  card: {...cardSurface(colors, {shadow: 'sm'}), gap: 6},
  header: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: tokens.spacing.sm},
  // A name that doesn't fit beside the status has the line to itself, as many do in large text.
  name: {flexGrow: 1, flexShrink: 1},
  status: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: tokens.spacing.sm, maxWidth: '100%'},
  score: {
    paddingHorizontal: 6,
    borderRadius: tokens.radius.sm,
    overflow: 'hidden',
    fontVariant: ['tabular-nums'],
    backgroundColor: colors.bgHover,
  },
  line: {flexDirection: 'row', alignItems: 'center', gap: 6},
  blocked: {
    paddingHorizontal: tokens.spacing.sm,
    paddingVertical: 3,
    borderRadius: tokens.radius.sm,
    backgroundColor: colors.dangerBg,
  },
  warning: {flexShrink: 1},
  facts: {flexDirection: 'row', flexWrap: 'wrap', columnGap: tokens.spacing.md},
  primary: {
    alignSelf: 'flex-end',
    maxWidth: '100%',
    minHeight: 32,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.pill,
    backgroundColor: colors.primary,
  },
  primaryPressed: {backgroundColor: colors.primaryHover},
  primaryLabel: {flexShrink: 1, color: colors.primaryText},
}))
