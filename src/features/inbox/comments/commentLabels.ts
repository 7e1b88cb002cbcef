import {textIn} from '@/core/http/listIn'
import {formatDate} from '@/core/language/format'
import type {TextKey, Translate} from '@/core/language/i18n'
import {COMMENT_PLATFORMS, type CommentPost, type CommentThread} from '@/features/inbox/commentService'

export function commentPostLabel(t: Translate, post: CommentPost | null | undefined, language: string) {
  const caption = textIn(post?.caption).trim()
  if (caption) return caption
  if (!post?.permalink && !post?.thumbnailUrl) return t('socialComments.post.unknown')
  const date = formatDate(post.postedAt, language)
  return date ? t('socialComments.post.noCaptionWithDate', {date}) : t('socialComments.post.noCaption')
}

export function commentAuthorName(t: Translate, thread: Pick<CommentThread, 'platform' | 'externalUserName'>) {
  const {platform = '', externalUserName} = thread
  if (externalUserName) return externalUserName
  return COMMENT_PLATFORMS.includes(platform) ? t(`socialComments.anonymous.${platform}` as TextKey) : ''
}
