import {memo} from 'react'
import {labelled} from '@/core/language/signs'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {commentAuthorName, commentPostLabel} from '@/features/inbox/comments/commentLabels'
import type {CommentThread} from '@/features/inbox/commentService'
import {InboxCard, type InboxRowProps} from './InboxCard'

type Props = InboxRowProps<CommentThread> & {thread: CommentThread}

export const CommentThreadCard = memo(function CommentThreadCard({thread, ...list}: Props) {
  const {id, post, ownerId, ownerName, replied} = thread
  const t = useT()
  const language = useLanguage()
  const owner = ownerId === list.currentUserId ? t('socialComments.list.ownerMe') : ownerName || '-'
  return (
    <InboxCard
      {...list}
      row={thread}
      data={{id, name: commentAuthorName(t, thread)}}
      fields={[{key: 'post', labelKey: 'post', icon: 'document-text-outline', kind: 'text', text: commentPostLabel(t, post, language)}]}
      preview={thread.lastComment?.body ?? ''}
      owner={ownerId ? labelled(language, t('socialComments.list.owner'), owner) : t('socialComments.list.unassigned')}
      mark={
        <DvText variant="caption" size="xs" color={replied ? 'tertiary' : 'brand'}>
          {t(replied ? 'socialComments.list.replied' : 'socialComments.list.waiting')}
        </DvText>
      }
      closedText={t('socialComments.list.closedBadge')}
      time={thread.lastCommentAt}
    />
  )
})
