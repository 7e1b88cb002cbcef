import {ActivityIndicator, Pressable, StyleSheet, useWindowDimensions, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {showActionSheet} from '@/design/sheets/confirmSheet'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {DraftTranslation} from './useDraftTranslation'

export interface DraftTranslateProps {
  translation: DraftTranslation
  draft: string
  /** The screen is busy sending. */
  disabled?: boolean
}

interface ControlsProps extends DraftTranslateProps {
  /** On a narrow phone the icon then stands alone, so that the language can be read. */
  sharesRow?: boolean
}

/** Translates the draft, and chooses into which language. */
export function DraftTranslateControls({translation, draft, disabled = false, sharesRow = false}: ControlsProps) {
  const {translating, translateHint, targetLangLabel, langOptions, translate, chooseTargetLang} = translation
  const t = useT()
  const colors = useColors()
  const {width, fontScale} = useWindowDimensions()
  const iconOnly = sharesRow && width / fontScale < 360
  const enabled = draft.trim() !== '' && !disabled && !translating
  const offerLanguages = () =>
    showActionSheet({
      title: t('inbox.draftTranslateLang'),
      actions: langOptions.map(({value, label}) => ({key: value, label, onPress: () => chooseTargetLang(value)})),
    })

  return (
    <View style={styles.row}>
      <Pressable
        onPress={() => void translate()}
        disabled={!enabled}
        hitSlop={4}
        accessibilityRole="button"
        accessibilityLabel={translateHint}
        style={[styles.control, iconOnly && styles.icon]}
      >
        {translating ? (
          <ActivityIndicator size={ICON} color={colors.primary} />
        ) : (
          <DvIcon name="language-outline" size={ICON} color={enabled ? colors.primary : colors.textTertiary} />
        )}
        {!iconOnly && (
          <DvText variant="caption" color={enabled ? 'brand' : 'tertiary'} numberOfLines={1}>
            {t('inbox.draftTranslate')}
          </DvText>
        )}
      </Pressable>
      <Pressable
        onPress={offerLanguages}
        hitSlop={4}
        accessibilityRole="button"
        accessibilityLabel={t('inbox.draftTranslateLang')}
        style={[styles.control, styles.yielding]}
      >
        <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.yielding}>
          {targetLangLabel}
        </DvText>
        <DvText variant="caption" color="secondary">
          ▾
        </DvText>
      </Pressable>
    </View>
  )
}

const ICON = 16

const styles = StyleSheet.create({
  row: {flexDirection: 'row', flexShrink: 1, gap: tokens.spacing.sm},
  control: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs, minHeight: 36},
  icon: {minWidth: 36, justifyContent: 'center'},
  yielding: {flexShrink: 1},
})
