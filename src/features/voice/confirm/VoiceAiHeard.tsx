import {useState} from 'react'
import {Pressable, ScrollView, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {labelWithCount} from '@/design/content/DvCountBadge'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvSegmentedTabs} from '@/design/controls/DvSegmentedTabs'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {useOpenSheet} from '@/design/sheets/useOpenSheet'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {RecordingResult, VoiceRecording} from '@/features/voice/voiceService'
import {AiFieldsList, type AiFieldsListProps} from './AiFieldsList'
import {AiSummary} from './AiSummary'
import {StoredTranscript} from './StoredTranscript'

interface VoiceAiHeardProps {
  result?: RecordingResult
  chainSegments?: VoiceRecording['segments']
  /** Where it can still be adopted. */
  profile?: AiFieldsListProps
}

/** The ways to what the AI made of a recording. Nothing of it is drawn before its sheet opens. */
export function VoiceAiHeard({result, chainSegments, profile}: VoiceAiHeardProps) {
  const t = useT()
  const styles = useStyles()
  const {primary} = useColors()
  const sheets = useOpenSheet<'source' | 'profile'>()
  const [tab, setTab] = useState<'summary' | 'transcript'>('summary')
  const heardFields = profile?.entries.length ?? 0
  const tabs = [
    {value: 'summary', icon: 'document-text-outline', label: t('voice.confirm.tabSummary')},
    {value: 'transcript', icon: 'text-outline', label: t('voice.confirm.tabTranscript')},
  ] as const

  function openSource(value: typeof tab) {
    setTab(value)
    sheets.open('source')
  }

  return (
    <DvCard border padding="md">
      <View style={styles.head}>
        <DvIcon name="sparkles" size={14} color={primary} />
        <DvText variant="caption" color="secondary">
          {t('voice.confirm.aiHeard')}
        </DvText>
      </View>
      <View style={styles.chips}>
        {tabs.map(({value, icon, label}) => (
          <AiEntryChip key={value} icon={icon} label={label} onPress={() => openSource(value)} />
        ))}
        {heardFields > 0 && (
          <AiEntryChip
            icon="person-add-outline"
            label={t('voice.confirm.chipProfile')}
            badge={heardFields}
            onPress={() => sheets.open('profile')}
          />
        )}
      </View>
      <DvBottomSheet
        {...sheets.propsOf('source')}
        title={t('voice.confirm.sourceSection')}
        titleIcon={<DvIcon name="sparkles" size={18} color={primary} />}
        maxHeight="90%"
      >
        <DvSegmentedTabs variant="pill" density="sm" value={tab} options={tabs} onChange={setTab} style={styles.tabs} />
        {tab === 'summary' ? <AiSummary result={result} /> : <StoredTranscript result={result} chainSegments={chainSegments} />}
      </DvBottomSheet>
      <DvBottomSheet
        {...sheets.propsOf('profile')}
        title={t('voice.confirm.aiFieldsSection')}
        titleIcon={<DvIcon name="person-add" size={18} color={primary} />}
        maxHeight="80%"
        footer={
          <DvButton onPress={sheets.close} style={styles.done}>
            {t('common.done')}
          </DvButton>
        }
      >
        <ScrollView>{profile && <AiFieldsList {...profile} />}</ScrollView>
      </DvBottomSheet>
    </DvCard>
  )
}

function AiEntryChip({icon, label, badge = 0, onPress}: {icon: IconName; label: string; badge?: number; onPress: () => void}) {
  const styles = useStyles()
  const {primary} = useColors()
  return (
    <Pressable role="button" aria-label={labelWithCount(label, badge)} hitSlop={4} onPress={onPress} style={styles.chip}>
      <DvIcon name={icon} size={16} color={primary} />
      <DvText size="sm">{label}</DvText>
      {badge > 0 && (
        <DvText size="2xs" weight="semibold" style={styles.badge}>
          {badge}
        </DvText>
      )}
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  head: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs, marginBottom: tokens.spacing.sm},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: tokens.spacing.sm},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    minHeight: 36,
    paddingHorizontal: tokens.spacing.md,
    borderWidth: 1,
    borderColor: colors.borderColor,
    borderRadius: tokens.radius.pill,
  },
  badge: {minWidth: 18, lineHeight: 18, borderRadius: 9, textAlign: 'center', color: colors.primaryText, backgroundColor: colors.primary},
  tabs: {marginVertical: tokens.spacing.md},
  done: {flex: 1},
}))
