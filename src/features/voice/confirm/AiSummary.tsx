import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {textsIn} from '@/core/http/listIn'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {RecordingResult} from '@/features/voice/voiceService'

export function AiSummary({result}: {result?: RecordingResult}) {
  const t = useT()
  const sections = result?.aiSections ?? []
  const actions = textsIn(result?.aiNextActions)
  const risks = textsIn(result?.aiRisks)
  return (
    <ScrollView contentContainerStyle={styles.blocks}>
      {sections.map((section, index) => (
        <SectionBlock key={index} section={section} />
      ))}
      {actions.length > 0 && <SummaryBlock icon="checkmark-done" label={t('voice.summary.nextActions')} bullets={actions} />}
      {risks.length > 0 && <SummaryBlock icon="warning" label={t('voice.summary.risks')} bullets={risks} />}
      {sections.length + actions.length + risks.length === 0 && (
        <DvText color="secondary" style={styles.empty}>
          {t('voice.summary.empty')}
        </DvText>
      )}
    </ScrollView>
  )
}

function SectionBlock({section: {heading, points}}: {section: NonNullable<RecordingResult['aiSections']>[number]}) {
  return (
    <Block icon="document-text" label={heading}>
      {points?.map(({title, detail}, index) => (
        <View key={index}>
          {title ? <DvText weight="medium">{title}</DvText> : null}
          {detail ? <DvText color="secondary">{detail}</DvText> : null}
        </View>
      ))}
    </Block>
  )
}

function SummaryBlock({bullets, ...head}: {icon: IconName; label: string; bullets: string[]}) {
  return (
    <Block {...head}>
      {bullets.map((text, index) => (
        <DvText key={index} style={styles.bullet}>{`• ${text}`}</DvText>
      ))}
    </Block>
  )
}

function Block({icon, label, children}: {icon: IconName; label?: string; children: ReactNode}) {
  const {primary} = useColors()
  return (
    <DvCard border shadow="none" padding="md" style={styles.block}>
      <View style={styles.head}>
        <DvIcon name={icon} size={16} color={primary} />
        <DvText weight="semibold" style={styles.label}>
          {label}
        </DvText>
      </View>
      {children}
    </DvCard>
  )
}

const styles = StyleSheet.create({
  blocks: {gap: tokens.spacing.md, paddingBottom: tokens.spacing.base},
  block: {gap: tokens.spacing.sm},
  head: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  label: {flexShrink: 1},
  bullet: {paddingStart: tokens.spacing.sm},
  empty: {textAlign: 'center', padding: tokens.spacing.xl},
})
