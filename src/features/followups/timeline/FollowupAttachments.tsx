import {ActivityIndicator, Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {buildAttachmentDownloadUrl, buildOssImageUri} from '@/entity/attachments/attachmentAddress'
import {firstText, type AttachmentItem} from '@/entity/attachments/attachmentItem'
import {useOpenAttachment} from '@/entity/attachments/useOpenAttachment'
import {isDrawable} from './followupFacts'
import {Thumbnail} from './Thumbnail'

/** Pictures as thumbnails, other files as chips. */
export function FollowupAttachments({files, onPreview}: {files: AttachmentItem[]; onPreview: (uri: string) => void}) {
  const t = useT()
  const styles = useStyles()
  return (
    <View style={styles.files}>
      {files.map((file, index) => {
        if (!isDrawable(file)) return <FileChip key={index} file={file} />
        const uri = buildOssImageUri(firstText(file.key, file.url))
        const label = firstText(file.filename, t('checkin.timeline.viewPhoto'))
        return uri && <Thumbnail key={index} uri={uri} label={label} onPreview={onPreview} />
      })}
    </View>
  )
}

function FileChip({file}: {file: AttachmentItem}) {
  const styles = useStyles()
  const {primary} = useColors()
  const [open, opening] = useOpenAttachment()
  const name = firstText(file.filename, file.url, file.key)
  const onPress = () => buildAttachmentDownloadUrl(file) && open(file)
  return (
    <Pressable role="button" aria-label={name} aria-busy={opening} hitSlop={6} onPress={onPress} style={styles.chip}>
      {opening ? <ActivityIndicator size={16} color={primary} /> : <DvIcon name="document-outline" size={16} color={primary} />}
      <DvText variant="caption" numberOfLines={1} style={styles.name}>
        {name}
      </DvText>
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  files: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: tokens.spacing.sm},
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    maxWidth: 200,
    minHeight: 32,
    paddingHorizontal: tokens.spacing.sm,
    borderRadius: tokens.radius.md,
    backgroundColor: colors.bgHover,
  },
  name: {flexShrink: 1},
}))
