import {useRef} from 'react'
import type {TextInputProps} from 'react-native'
import {useStore} from 'zustand'
import {insertAtSelection, type TextSelection} from '@/features/inbox/tools/insertAtSelection'
import type {Draft} from './draft'

const at = (caret?: number) => (caret === undefined ? undefined : {start: caret, end: caret})

/**
 * The caret in the input of a draft, which takes the props `caret`. It stands behind what comes from elsewhere, as an
 * emoji or a translation: Android would leave it at the same share of the text, often within a word or the emoji, which
 * whatever follows then broke.
 */
export function useCaret(draft: Draft) {
  const selection = at(useStore(draft, ({caret}) => caret))
  const told = useRef<TextSelection>(null)

  const onSelectionChange: TextInputProps['onSelectionChange'] = ({nativeEvent}) => {
    told.current = nativeEvent.selection
    if (draft.getState().caret !== undefined) draft.setState({caret: undefined})
  }

  function insert(more: string) {
    const {text, caret, write} = draft.getState()
    const inserted = insertAtSelection(text, at(caret) ?? told.current, more)
    write(inserted.text, inserted.caret)
  }

  return {caret: {selection, onSelectionChange}, insert}
}
