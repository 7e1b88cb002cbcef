import {act, renderHook} from '@testing-library/react-native'
import {useState} from 'react'
import {useChanged} from './useChanged'
import {useOpening} from './useOpening'

/** A form that opens with `stored`, as a sheet does that stays mounted. */
function open(stored: unknown) {
  const {result, rerender} = renderHook(
    (opening: string | false) => {
      const [draft, setDraft] = useState<unknown>({left: 'over'})
      useOpening(opening, () => setDraft(stored))
      return {changed: useChanged(opening, draft), setDraft}
    },
    {initialProps: false as string | false},
  )
  rerender('first')
  return {changed: () => result.current.changed, enter: (draft: unknown) => act(() => result.current.setDraft(draft)), rerender}
}

it.each([
  ['a letter', {name: 'Amna'}, {name: 'Amna B'}, true],
  ['a letter that was taken back', {name: 'Amna'}, {name: 'Amna'}, false],
  ['a field that was emptied again', {}, {name: '', tags: [], region: {city: null}}, false],
  ['a field that lost its value', {name: 'Amna'}, {name: ''}, true],
  ['no instead of nothing', {}, {contacted: false}, true],
  ['another order of the keys', {a: 1, b: 2}, {b: 2, a: 1}, false],
  ['another order of a list', {lines: ['a', 'b']}, {lines: ['b', 'a']}, true],
])('takes %s for what it is', (_, stored, entered, expected) => {
  const {changed, enter} = open(stored)
  expect(changed()).toBe(false)
  enter(entered)
  expect(changed()).toBe(expected)
})

it('starts afresh with each opening', () => {
  const {changed, enter, rerender} = open({name: 'Amna'})
  enter({name: 'Boris'})
  rerender('second')
  expect(changed()).toBe(false)
})
