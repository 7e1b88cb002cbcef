import {useT} from '@/core/language/useT'
import {containsTyped} from '@/design/picking/containsTyped'
import {PickNotice} from '@/design/picking/PickNotice'
import {PickSheet} from '@/design/picking/PickSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listInboxQuickReplies} from '@/features/inbox/inboxService'

interface WaQuickReplySheetProps {
  visible: boolean
  onClose: () => void
  onPick: (content: string) => void
}

/** The workspace's ready answers, for the chats of all channels. */
export function WaQuickReplySheet({visible, onClose, onPick}: WaQuickReplySheetProps) {
  const t = useT()
  // Kept, so that the rows stay while the sheet slides away.
  const {data, error, loading, reload} = useLoaded(null, () => listInboxQuickReplies(), {enabled: visible, keepData: true})
  const replies = error ? [] : (data ?? [])
  return (
    <PickSheet
      visible={visible}
      onClose={onClose}
      title={t('inbox.quickReplyTitle')}
      maxHeight="60%"
      items={replies}
      keyOf={({id}) => id}
      rowOf={({title, content}) => (title ? {label: title, detail: content, color: 'title'} : {label: content})}
      search={{
        placeholder: t('inbox.quickReplySearch'),
        matches: ({title, content}, typed) => containsTyped([title, content], typed),
      }}
      source={{error, reload}}
      instead={loading && <PickNotice text="…" />}
      emptyText={t(replies.length === 0 ? 'inbox.quickReplyEmpty' : 'inbox.quickReplyNoMatch')}
      onPick={({content}) => onPick(content)}
    />
  )
}
