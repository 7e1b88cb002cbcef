/*
 * Jumps to a row in a virtualized list whose row heights aren't known beforehand. When the list
 * can't reach an index, it scrolls to a guessed offset so that rows near it get laid out, then
 * tries again after a pause.
 */
import {useEffect, useRef} from 'react'
import type {FlatList} from 'react-native'
import type {NotificationListRow} from './timeGroups'

const GUESSED_ROW_HEIGHT = 96
const RETRY_MS = 80
const MAX_RETRIES = 10

/** Scrolls a list to a row, also to one that hasn't been laid out yet. */
export function useListJumps() {
  const ref = useRef<FlatList<NotificationListRow>>(null)
  const retry = useRef<{timer?: ReturnType<typeof setTimeout>; left: number}>({left: 0})
  useEffect(() => () => clearTimeout(retry.current.timer), [])

  // FlatList throws on an index outside its data.
  const scrollToRow = (index: number) => {
    // The rows may have gone since the jump began.
    if (index < (ref.current?.props.data?.length ?? 0)) ref.current?.scrollToIndex({index, animated: true})
  }
  const jumpTo = (index: number) => {
    clearTimeout(retry.current.timer)
    retry.current = {left: MAX_RETRIES}
    scrollToRow(index)
  }
  const toTop = () => {
    clearTimeout(retry.current.timer)
    ref.current?.scrollToOffset({offset: 0, animated: true})
  }
  // Row 20 is guessed at 1920. After ten retries the list stays at the guess.
  const onScrollToIndexFailed = ({index}: {index: number}) => {
    ref.current?.scrollToOffset({offset: index * GUESSED_ROW_HEIGHT, animated: true})
    const {left} = retry.current
    if (left > 0) retry.current = {left: left - 1, timer: setTimeout(() => scrollToRow(index), RETRY_MS)}
  }
  return {jumpTo, toTop, listProps: {ref, onScrollToIndexFailed}}
}
