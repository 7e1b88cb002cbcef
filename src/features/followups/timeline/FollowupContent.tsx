import {useState} from 'react'
import {Pressable, StyleSheet, View} from 'react-native'
import {languageNameOf} from '@/core/language/languageNameOf'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {FollowupTranslationEntry} from './useFollowupTranslation'

interface FollowupContentProps {
  content: string
  entry?: FollowupTranslationEntry
  onRetry: () => void
}

const REACH = {top: 12, bottom: 12, left: 8, right: 8}

/** The text of a follow-up in the reader's language, with the way back to what was written. */
export function FollowupContent({content, entry, onRetry}: FollowupContentProps) {
  const t = useT()
  const language = useLanguage()
  const colors = useColors()
  const [showsOriginal, setShowsOriginal] = useState(false)
  // What was made for the text before an edit says nothing about this one.
  const own = entry?.content === content ? entry : undefined
  const translated = own?.translatedContent
  const origin = own?.detectedLang
    ? t('followupTimeline.translatedFrom', {lang: languageNameOf(own.detectedLang, language)})
    : t('followupTimeline.translateMachineHint')

  return (
    <View style={styles.column}>
      <DvText>{translated && !showsOriginal ? translated : content}</DvText>
      {own?.status === 'pending' ? (
        <DvText variant="caption" size="xs" color="tertiary">
          {t('followupTimeline.translating')}
        </DvText>
      ) : own?.status === 'failed' ? (
        <Pressable role="button" hitSlop={REACH} onPress={onRetry} style={styles.row}>
          <DvIcon name="refresh" size={14} color={colors.danger} />
          <DvText variant="caption" size="xs" color="danger" style={styles.shrinking}>
            {t('followupTimeline.translateFailedRetry')}
          </DvText>
        </Pressable>
      ) : translated ? (
        <View style={styles.wrapping}>
          <View style={styles.row}>
            <DvIcon name="language-outline" size={14} color={colors.textTertiary} />
            {!showsOriginal && (
              <DvText variant="caption" size="xs" color="tertiary" style={styles.shrinking}>
                {origin}
              </DvText>
            )}
          </View>
          <Pressable role="button" hitSlop={REACH} onPress={() => setShowsOriginal(!showsOriginal)}>
            <DvText variant="caption" size="xs" weight="medium" color="brand">
              {t(showsOriginal ? 'followupTimeline.showTranslation' : 'followupTimeline.showOriginal')}
            </DvText>
          </Pressable>
        </View>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  column: {gap: tokens.spacing.xs},
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs, maxWidth: '100%'},
  wrapping: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: tokens.spacing.sm},
  shrinking: {flexShrink: 1},
})
