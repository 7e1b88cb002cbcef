import {StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {formatDateTime} from '@/core/language/format'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {FollowupInsight} from '@/entity/ai/aiTextService'

const GROUPS = [
  ['need', 'aiInsight.groupNeed'],
  ['preference', 'aiInsight.groupPreference'],
  ['risk', 'aiInsight.groupRisk'],
] as const

export function InsightContent({insight}: {insight: FollowupInsight}) {
  const {summary, currentStage, risk, nextAction, evidence, keyPoints, generatedAt, placeholder} = insight
  const t = useT()
  const lang = useLanguage()
  const {textSecondary, bgHover, warningText, warningBg, successText, successBg} = useColors()
  const blocks: InfoBlockProps[] = [
    {label: t('aiInsight.status'), value: currentStage, labelColor: textSecondary, labelBg: bgHover},
    {label: t('aiInsight.blocker'), value: risk, labelColor: warningText, labelBg: warningBg, valueColor: warningText},
    {label: t('aiInsight.nextStep'), value: nextAction ?? '', labelColor: successText, labelBg: successBg},
  ].filter(({value}) => value)
  const time = formatDateTime(generatedAt, lang)
  const footer = [
    time && t('aiInsight.generatedAt', {time}),
    !placeholder && t('aiInsight.disclaimer'),
  ].filter(Boolean)
  return (
    <>
      {blocks.map(block => (
        <InfoBlock key={block.label} {...block} />
      ))}
      {blocks.length === 0 && Boolean(summary) && <DvText style={styles.line}>{summary}</DvText>}
      {evidence.length > 0 && (
        <View style={styles.row}>
          <DvText variant="caption" size="xs" weight="semibold" color="tertiary">
            {t('aiInsight.evidence')}
          </DvText>
          <DvText variant="caption" size="xs" color="tertiary" style={styles.value}>
            {dotted(lang, ...evidence)}
          </DvText>
        </View>
      )}
      {GROUPS.map(([group, label]) => (
        <KeyPoints key={group} label={t(label)} texts={keyPoints.filter(point => point.group === group).map(({text}) => text)} />
      ))}
      {footer.length > 0 && (
        <View style={styles.footer}>
          {footer.map((text, index) => (
            <DvText key={index} variant="caption" size="2xs" color="placeholder">
              {text}
            </DvText>
          ))}
        </View>
      )}
    </>
  )
}

interface InfoBlockProps {
  label: string
  value: string
  labelColor: string
  labelBg: string
  valueColor?: string
}

function InfoBlock({label, value, labelColor, labelBg, valueColor}: InfoBlockProps) {
  const {textPrimary} = useColors()
  return (
    <View accessible style={styles.row}>
      <DvText variant="caption" size="xs" weight="semibold" style={[styles.pill, {color: labelColor, backgroundColor: labelBg}]}>
        {label}
      </DvText>
      <DvText style={[styles.value, styles.line, {color: valueColor ?? textPrimary}]}>{value}</DvText>
    </View>
  )
}

function KeyPoints({label, texts}: {label: string; texts: string[]}) {
  const {bgHover} = useColors()
  if (texts.length === 0) return null
  return (
    <View style={styles.points}>
      <DvText variant="caption" size="xs" weight="semibold" color="tertiary">
        {label}
      </DvText>
      {texts.map((text, index) => (
        <DvText key={index} variant="caption" size="xs" color="secondary" style={[styles.pill, {backgroundColor: bgHover}]}>
          {text}
        </DvText>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: tokens.spacing.sm},
  value: {flexShrink: 1},
  line: {lineHeight: 20},
  pill: {flexShrink: 0, maxWidth: '100%', paddingHorizontal: tokens.spacing.sm, borderRadius: 10},
  points: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6},
  footer: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: tokens.spacing.sm},
})
