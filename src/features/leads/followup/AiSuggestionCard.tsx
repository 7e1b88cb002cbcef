import {Pressable, View} from 'react-native'
import {dayOf} from '@/core/language/dateOnly'
import {useLanguage, useRuntimeText, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {FollowupSuggestion} from '@/entity/ai/aiTextService'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {labelText} from '@/entity/fields/labelText'
import type {SuggestedKey} from './useAiSuggestion'

interface AiSuggestionCardProps {
  suggestion: FollowupSuggestion
  resultOptions: readonly FieldOption[]
  adopted: readonly SuggestedKey[]
  disabled: boolean
  onAdopt: (key: SuggestedKey, value: string) => void
}

export function AiSuggestionCard({suggestion, resultOptions, adopted, disabled, onAdopt}: AiSuggestionCardProps) {
  const {resultSuggestion: result, nextFollowAtSuggestion: next, intentStrength: intent, keyPoints} = suggestion
  const t = useT()
  const runtimeText = useRuntimeText()
  const lang = useLanguage()
  const styles = useStyles()
  const {primary} = useColors()
  const day = dayOf(next)
  const adoption = (key: SuggestedKey, value: string) => ({
    done: adopted.includes(key),
    disabled,
    onPress: () => onAdopt(key, value),
  })
  return (
    <View style={styles.card} accessibilityLiveRegion="polite">
      <View style={styles.row}>
        <DvIcon name="sparkles" size={14} color={primary} />
        <DvText variant="caption" weight="semibold" color="brand" style={styles.words}>
          {t('leads.followSheet.aiSuggestTitle')}
        </DvText>
      </View>
      {result ? (
        <AiRow
          label={t('leads.followSheet.aiResultLabel')}
          value={labelText(resultOptions.find(({value}) => value === result)?.label, lang) || result}
          explanation={suggestion.resultExplanation}
          adoption={adoption('result', result)}
        />
      ) : null}
      {next ? (
        <AiRow
          label={t('leads.followSheet.aiNextFollowLabel')}
          value={day || next}
          explanation={suggestion.nextFollowAtExplanation}
          adoption={day ? adoption('nextFollowAt', day) : undefined}
        />
      ) : null}
      {intent ? (
        <AiRow label={t('leads.followSheet.aiIntentLabel')} value={runtimeText(`leads.followSheet.aiIntent.${intent}`, intent)} />
      ) : null}
      {keyPoints.length > 0 && (
        <View>
          <DvText variant="caption" size="xs" color="secondary">
            {t('leads.followSheet.aiKeyPointsLabel')}
          </DvText>
          {keyPoints.map((point, index) => (
            <DvText key={index} variant="caption">{`· ${point}`}</DvText>
          ))}
        </View>
      )}
    </View>
  )
}

interface AiRowProps {
  label: string
  value: string
  explanation?: string | null
  adoption?: {done: boolean; disabled: boolean; onPress: () => void}
}

function AiRow({label, value, explanation, adoption}: AiRowProps) {
  const styles = useStyles()
  const action = useT()(adoption?.done ? 'leads.followSheet.aiAdopted' : 'leads.followSheet.aiAdopt')
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.words}>
          <DvText variant="caption" size="xs" color="secondary">
            {label}
          </DvText>
          <DvText weight="medium">{value}</DvText>
        </View>
        {adoption && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${action}: ${label}`}
            disabled={adoption.done || adoption.disabled}
            onPress={adoption.onPress}
            style={styles.action}
          >
            <DvText variant="caption" weight="semibold" color={adoption.done ? 'tertiary' : 'brand'}>
              {action}
            </DvText>
          </Pressable>
        )}
      </View>
      {explanation ? (
        <DvText variant="caption" size="xs" color="secondary" style={styles.explanation}>
          {explanation}
        </DvText>
      ) : null}
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  card: {gap: tokens.spacing.sm, padding: tokens.spacing.md, borderRadius: tokens.radius.lg, backgroundColor: colors.bgHover},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  words: {flex: 1},
  action: {minHeight: tokens.touchTarget.min, justifyContent: 'center', paddingStart: tokens.spacing.md},
  explanation: {fontStyle: 'italic'},
}))
