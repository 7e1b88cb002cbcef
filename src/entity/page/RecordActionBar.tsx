import {useT} from '@/core/language/useT'
import {showActionSheet} from '@/design/sheets/confirmSheet'
import {BottomActionBar, type DetailBarAction} from './BottomActionBar'

const BUTTONS = 2

interface RecordActionBarProps {
  actions: readonly DetailBarAction[]
  actionLoading?: boolean
}

/** What can be done with a record, in one order: two buttons, the rest under More. Without actions there is no bar. */
export function RecordActionBar({actions, actionLoading}: RecordActionBarProps) {
  const t = useT()
  if (actions.length === 0) return null
  const overflow = actions.slice(BUTTONS)
  const showMore = () =>
    showActionSheet({
      title: t('customerDetailDemo.bottom.more'),
      // The sheet closes at once, also over an action that takes its time.
      actions: overflow.map(({icon, onPress, ...row}) => ({...row, leadingIcon: icon, onPress: () => void onPress()})),
    })
  return (
    <BottomActionBar
      directActions={actions.slice(0, BUTTONS)}
      hasOverflow={overflow.length > 0}
      onMore={showMore}
      actionLoading={actionLoading}
    />
  )
}
