import {act, renderHook} from '@testing-library/react-native'
import {createDraft} from './draft'
import {useCaret} from './useCaret'

test('the caret is set behind what was not typed, where an emoji goes, too, until the input tells of another place', () => {
  const draft = createDraft()
  draft.getState().write('Hello')
  const {result} = renderHook(() => useCaret(draft))
  const tell = (at: number) =>
    act(() => result.current.caret.onSelectionChange?.({nativeEvent: {selection: {start: at, end: at}}} as never))
  const state = () => [draft.getState().text, result.current.caret.selection?.end]

  tell(2)
  expect(state()).toEqual(['Hello', undefined])
  act(() => draft.getState().write('مرحبا بكم', 9))
  expect(state()).toEqual(['مرحبا بكم', 9])
  act(() => result.current.insert('👍'))
  expect(state()).toEqual(['مرحبا بكم👍', 11])
  tell(5)
  act(() => result.current.insert('🙏'))
  expect(state()).toEqual(['مرحبا🙏 بكم👍', 7])
  act(() => draft.getState().write('مرحبا🙏! بكم👍'))
  expect(state()).toEqual(['مرحبا🙏! بكم👍', undefined])
})
