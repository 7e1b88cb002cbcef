import type {ReactNode} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {isolate} from '@/core/language/i18n'
import {labelled, withNote} from '@/core/language/signs'
import {useRTL} from '@/core/language/useRTL'
import {useLanguage, useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {toggled} from '@/design/picking/toggled'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {AiExtractConflict, AiExtractHint, AiExtractResult} from '@/entity/ai/aiTextService'
import type {FieldConfig} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import {valueInWords} from '@/entity/fields/valueInWords'
import type {AiExtractChoice} from './aiExtractChoice'

interface AiExtractFindingsProps {
  result: AiExtractResult
  fields: readonly FieldConfig[]
  choice: AiExtractChoice
  onChoose: (choice: AiExtractChoice) => void
}

/** What was found in the text: conflicts and values to tick, and what must be entered by hand. */
export function AiExtractFindings({result, fields, choice, onChoose}: AiExtractFindingsProps) {
  const t = useT()
  const language = useLanguage()
  const {isRTL} = useRTL()
  const styles = useStyles()
  const {warningText} = useColors()
  const {extracted, conflicts, hints, explanation, multipleEntities} = result

  const fieldOf = (key: string) => fields.find(field => field.key === key)
  const getFieldLabel = (key: string) => labelText(fieldOf(key)?.label, language) || key
  const listed = (entries: string[]) => entries.join(t('common.listSeparator'))
  const formatValue = (key: string, value: unknown) => valueInWords(fieldOf(key), value, language, listed)
  const formatRawValue = (value: unknown) => valueInWords(undefined, value, language, listed)

  const keys = Object.keys(extracted)
  const allSelected = choice.keys.length === keys.length
  const unmatched = hints.filter(({kind}) => kind === 'no_match' || kind === 'bad_number')
  const manual = hints.filter(({kind}) => kind === 'needs_manual')

  const conflictRow = ({key, oldValue, newValue}: AiExtractConflict, index: number) => {
    const chosen = choice.conflicts.includes(key)
    const recorded = labelled(language, t('aiExtract.conflictRecorded'), formatValue(key, oldValue) || '—')
    const fromText = labelled(language, t('aiExtract.conflictFromText'), formatValue(key, newValue) || '—')
    return (
      <CheckRow key={index} chosen={chosen} onPress={() => onChoose({...choice, conflicts: toggled(choice.conflicts, key)})}>
        <View style={styles.fill}>
          <View style={styles.line}>
            <DvText numberOfLines={1} style={styles.fill}>
              {getFieldLabel(key)}
            </DvText>
            <DvText size="xs" color={chosen ? 'brand' : 'tertiary'}>
              {t('aiExtract.conflictUseNew')}
            </DvText>
          </View>
          {/* A line each: a long old value must not push the new one out of sight. */}
          <DvText variant="caption" color="secondary" numberOfLines={1}>
            {recorded}
          </DvText>
          <DvText variant="caption" color="secondary" numberOfLines={2}>
            {`${isRTL ? '←' : '→'} ${fromText}`}
          </DvText>
        </View>
      </CheckRow>
    )
  }

  const valueRow = (key: string) => (
    <CheckRow key={key} chosen={choice.keys.includes(key)} onPress={() => onChoose({...choice, keys: toggled(choice.keys, key)})}>
      <LabelAndText label={getFieldLabel(key)} text={formatValue(key, extracted[key])} />
    </CheckRow>
  )

  const hintRow = ({key, kind, rawValue}: AiExtractHint, index: number) => {
    const raw = t('aiExtract.rawValueLabel') + isolate(formatRawValue(rawValue), language)
    return (
      <View key={index} style={[styles.row, styles.hint]}>
        <LabelAndText label={getFieldLabel(key)} text={kind === 'needs_manual' ? t('aiExtract.manualHint') : raw} />
      </View>
    )
  }

  return (
    <>
      {multipleEntities && (
        <View style={[styles.box, styles.warning]}>
          <DvIcon name="warning-outline" size={18} color={warningText} />
          <DvText variant="caption" style={[styles.fill, {color: warningText}]}>
            {t('aiExtract.multipleEntitiesWarning')}
          </DvText>
        </View>
      )}
      {Boolean(explanation) && (
        <View style={styles.box}>
          <DvText variant="caption" color="secondary" style={styles.fill}>
            {explanation}
          </DvText>
        </View>
      )}
      <GroupBlock title={t('aiExtract.groupConflict')} rows={conflicts.map(conflictRow)} />
      {keys.length > 0 && (
        <DvButton variant="text" size="sm" style={styles.all} onPress={() => onChoose({...choice, keys: allSelected ? [] : keys})}>
          {t(allSelected ? 'aiExtract.deselectAll' : 'aiExtract.selectAll')}
        </DvButton>
      )}
      <GroupBlock title={t('aiExtract.groupBuiltin')} rows={keys.filter(key => fieldOf(key)?.isBuiltin).map(valueRow)} />
      <GroupBlock title={t('aiExtract.groupCustom')} rows={keys.filter(key => !fieldOf(key)?.isBuiltin).map(valueRow)} />
      <GroupBlock title={t('aiExtract.groupNoMatch')} rows={unmatched.map(hintRow)} />
      <GroupBlock title={t('aiExtract.groupManual')} rows={manual.map(hintRow)} />
      {keys.length + conflicts.length + unmatched.length + manual.length === 0 && (
        <DvEmpty icon="information-circle-outline" title={t('aiExtract.empty')} />
      )}
    </>
  )
}

function GroupBlock({title, rows}: {title: string; rows: ReactNode[]}) {
  const language = useLanguage()
  const styles = useStyles()
  if (rows.length === 0) return null
  return (
    <View style={styles.group}>
      <DvText variant="caption" weight="semibold" color="secondary" role="heading">
        {withNote(language, title, rows.length)}
      </DvText>
      <View style={styles.rows}>{rows}</View>
    </View>
  )
}

function CheckRow({chosen, onPress, children}: {chosen: boolean; onPress: () => void; children: ReactNode}) {
  const styles = useStyles()
  const {primaryText} = useColors()
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={chosen}
      onPress={onPress}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <View style={[styles.tick, chosen && styles.ticked]}>
        {chosen && <DvIcon name="checkmark" size={14} color={primaryText} />}
      </View>
      {children}
    </Pressable>
  )
}

function LabelAndText({label, text}: {label: string; text: string}) {
  const styles = useStyles()
  return (
    <>
      <DvText numberOfLines={1} style={styles.fill}>
        {label}
      </DvText>
      <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.value}>
        {text}
      </DvText>
    </>
  )
}

const {spacing, radius} = tokens

const useStyles = themedStyles(colors => ({
  fill: {flex: 1},
  line: {flexDirection: 'row', alignItems: 'center', gap: spacing.sm},
  box: {flexDirection: 'row', gap: spacing.sm, padding: spacing.md, borderRadius: radius.lg, backgroundColor: colors.bgHover},
  warning: {backgroundColor: colors.warningBg},
  all: {alignSelf: 'flex-end', marginVertical: -spacing.sm},
  group: {gap: spacing.xs},
  // The lines between the rows are this colour, showing through the gaps.
  rows: {
    gap: StyleSheet.hairlineWidth,
    overflow: 'hidden',
    borderRadius: radius.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.borderColor,
    backgroundColor: colors.borderColor,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: tokens.touchTarget.min,
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.md,
    backgroundColor: colors.bgCard,
  },
  hint: {backgroundColor: colors.bgPage},
  pressed: {backgroundColor: colors.bgHover},
  value: {maxWidth: '50%'},
  tick: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    borderWidth: 1.5,
    borderColor: colors.textTertiary,
  },
  ticked: {borderColor: colors.primary, backgroundColor: colors.primary},
}))
