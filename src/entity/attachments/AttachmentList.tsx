import {useState} from 'react'
import {ActivityIndicator, Pressable, View} from 'react-native'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {firstText, isImageAttachment, type AttachmentItem} from './attachmentItem'
import {useOpenAttachment} from './useOpenAttachment'

interface AttachmentListProps {
  files: AttachmentItem[]
  onRemove?: (item: AttachmentItem, index: number) => void
  removeDisabled?: boolean
}

/** A row for each file; a tap opens it, one at a time. */
export function AttachmentList({files, onRemove, removeDisabled}: AttachmentListProps) {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const {primary, textSecondary} = useColors()
  const [tapped, setTapped] = useState<string>()
  const [open, opening] = useOpenAttachment(item => setTapped(identityOf(item)))

  return (
    <View style={styles.list}>
      {files.map((item, index) => {
        const name = firstText(item.filename, item.url, item.key)
        const busy = opening && tapped === identityOf(item)
        return (
          <View key={`${index} ${identityOf(item)}`} style={styles.row}>
            <Pressable
              role="button"
              aria-label={name}
              aria-busy={busy}
              disabled={busy}
              onPress={() => open(item)}
              style={({pressed}) => [styles.file, pressed && styles.pressed]}
            >
              <DvIcon name={isImageAttachment(item) ? 'image-outline' : 'document-outline'} size={18} color={primary} />
              <DvText numberOfLines={1} style={styles.name}>
                {name}
              </DvText>
              {busy ? (
                <ActivityIndicator size={18} color={primary} />
              ) : (
                <DvIcon name="download-outline" size={18} color={textSecondary} />
              )}
            </Pressable>
            {onRemove && (
              <DvIconButton
                icon="close"
                label={labelled(language, t('common.delete'), name)}
                size={18}
                color={textSecondary}
                disabled={removeDisabled}
                onPress={() => onRemove(item, index)}
              />
            )}
          </View>
        )
      })}
    </View>
  )
}

const identityOf = ({key, url}: AttachmentItem) => firstText(key, url)

const useStyles = themedStyles(colors => ({
  list: {gap: tokens.spacing.sm},
  row: {flexDirection: 'row', borderRadius: tokens.radius.lg, backgroundColor: colors.bgHover},
  file: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: tokens.touchTarget.min,
    paddingHorizontal: tokens.spacing.md,
  },
  pressed: {opacity: 0.6},
  name: {flex: 1},
}))
