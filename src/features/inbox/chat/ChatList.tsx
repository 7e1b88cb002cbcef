import {useEffect, useRef, type ReactElement} from 'react'
import {StyleSheet, View, type FlatList} from 'react-native'
import {retrying} from '@/core/feedback/retrying'
import {useT} from '@/core/language/useT'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvList} from '@/design/lists/DvList'
import {tokens} from '@/design/theme/tokens'
import type {ChatTexts} from './chatTexts'

interface Row {
  kind: string
  id: string
}

interface ChatListProps<Item> {
  texts: Pick<ChatTexts, 'chatError' | 'retrySend' | 'chatEmpty' | 'allLoaded'>
  /** Newest first. */
  items: Item[]
  renderRow: (item: Item) => ReactElement
  loading: boolean
  error: boolean
  onReload: () => void
  hasEarlier: boolean
  loadingEarlier: boolean
  onEarlier: () => void
  /** Each time it changes the list goes to its newest end. */
  toNewest: number
}

/** A new message leaves what is being read in its place, unless that is the newest end. Browsers do so by themselves. */
const KEEP_PLACE = {minIndexForVisible: 0, autoscrollToTopThreshold: 80}

const keyOf = ({kind, id}: Row) => `${kind}-${id}`

/** A conversation from the bottom up, with all that can stand in its place. */
export function ChatList<Item extends Row>(props: ChatListProps<Item>) {
  const {texts, items, renderRow, loading, error, onReload, hasEarlier, loadingEarlier, onEarlier, toNewest} = props
  const t = useT()
  const list = useRef<FlatList<Item>>(null)
  useEffect(() => {
    list.current?.scrollToOffset({offset: 0, animated: false})
  }, [toNewest])

  if (loading || error || items.length === 0) {
    return (
      <View style={styles.centred}>
        {loading ? <DvSpinner /> : <DvText color="secondary">{t(error ? texts.chatError : texts.chatEmpty)}</DvText>}
        {!loading && error && (
          <DvButton variant="text" onPress={retrying(onReload)}>
            {t(texts.retrySend)}
          </DvButton>
        )}
      </View>
    )
  }

  // Always of one height: a list that grows by its spinner would ask for a failed page again and again.
  const oldestEnd = (
    <View style={styles.oldestEnd}>
      {loadingEarlier && <DvSpinner />}
      {!loadingEarlier && !hasEarlier && (
        <DvText variant="caption" color="tertiary">
          {t(texts.allLoaded)}
        </DvText>
      )}
    </View>
  )
  return (
    <DvList
      listProps={{
        ref: list,
        inverted: true,
        data: items,
        keyExtractor: keyOf,
        renderItem: ({item}) => renderRow(item),
        removeClippedSubviews: false,
        // A browser takes every scroll for a drag, also the one to a reply just sent.
        keyboardDismissMode: 'none',
        maintainVisibleContentPosition: KEEP_PLACE,
        onEndReachedThreshold: 0.2,
        onEndReached: () => hasEarlier && onEarlier(),
        ListFooterComponent: oldestEnd,
        contentContainerStyle: styles.content,
      }}
    />
  )
}

const styles = StyleSheet.create({
  centred: {flex: 1, alignItems: 'center', justifyContent: 'center', padding: tokens.spacing.base},
  content: {paddingVertical: tokens.spacing.sm, paddingHorizontal: tokens.spacing.md},
  oldestEnd: {height: 48, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
})
