import {useState} from 'react'
import {Linking, Pressable, StyleSheet, View} from 'react-native'
import {Image} from 'expo-image'
import {showToast} from '@/core/feedback/toastStore'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {CommentPost} from '@/features/inbox/commentService'
import {commentPostLabel} from './commentLabels'

/** The address comes from outside: any other kind could start an app or run a script. */
const openWebPage = (address: string) =>
  /^https?:\/\//i.test(address) ? Linking.openURL(address) : Promise.reject(new Error('no web address'))

/** The post that a thread hangs under. */
export function CommentPostHeader({post}: {post: CommentPost | null}) {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const {textTertiary} = useColors()
  const [failedCover, setFailedCover] = useState<string>()
  const cover = post?.thumbnailUrl
  const permalink = post?.permalink
  const hasFailed = Boolean(cover) && cover === failedCover
  const label = commentPostLabel(t, post, language)

  const content = (
    <>
      <View style={styles.cover}>
        {cover && !hasFailed ? (
          <Image source={{uri: cover}} onError={() => setFailedCover(cover)} contentFit="cover" style={StyleSheet.absoluteFill} />
        ) : (
          <DvIcon name="image-outline" size={20} color={textTertiary} />
        )}
      </View>
      <View style={styles.texts}>
        <DvText variant="caption" size="xs" color="tertiary">
          {t('socialComments.detail.commentedOnPost')}
        </DvText>
        <DvText variant="caption" numberOfLines={2}>
          {hasFailed ? dotted(language, label, t('socialComments.post.imageUnavailable')) : label}
        </DvText>
      </View>
    </>
  )
  if (!permalink) return <View style={styles.row}>{content}</View>

  const open = () => openWebPage(permalink).catch(() => showToast({message: t('socialComments.post.openFailed'), kind: 'warning'}))
  return (
    <Pressable role="link" aria-label={t('socialComments.post.viewOriginal')} onPress={open} style={styles.row}>
      {content}
      <DvIcon name="open-outline" size={18} color={textTertiary} />
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    paddingHorizontal: tokens.spacing.md,
    paddingVertical: tokens.spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.divider,
    backgroundColor: colors.bgCard,
  },
  cover: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: tokens.radius.md,
    backgroundColor: colors.bgPage,
  },
  texts: {flex: 1},
}))
