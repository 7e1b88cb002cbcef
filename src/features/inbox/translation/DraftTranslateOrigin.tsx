import {Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {DraftTranslation} from './useDraftTranslation'

/** What stood in the composer before it was translated, and the way back to it. */
export function DraftTranslateOrigin({translation: {originalDraft, undo}}: {translation: DraftTranslation}) {
  const t = useT()
  const styles = useStyles()
  if (!originalDraft) return null
  return (
    <View style={styles.row}>
      <DvText variant="caption" color="secondary" numberOfLines={1} style={styles.original}>
        {t('inbox.draftTranslateOriginal') + originalDraft}
      </DvText>
      <Pressable onPress={undo} hitSlop={8} accessibilityRole="button">
        <DvText variant="caption" color="brand">
          {t('inbox.draftTranslateUndo')}
        </DvText>
      </Pressable>
    </View>
  )
}

const useStyles = themedStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    marginHorizontal: tokens.spacing.sm,
    marginBottom: tokens.spacing.xs,
    padding: tokens.spacing.sm,
    borderRadius: tokens.radius.md,
    backgroundColor: colors.bgPage,
  },
  original: {flex: 1},
}))
