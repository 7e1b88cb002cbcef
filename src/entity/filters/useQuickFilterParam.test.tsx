import {router, Stack} from 'expo-router'
import {act, renderRouter} from 'expo-router/testing-library'
import {useQuickFilterParam} from './useQuickFilterParam'

function open(initialUrl: string) {
  const apply = jest.fn()
  function List() {
    useQuickFilterParam(['overdue', 'highIntent'], apply)
    return null
  }
  return {apply, app: renderRouter({_layout: () => <Stack />, list: List}, {initialUrl})}
}

it('applies a quick filter once, clears both parameters, and applies the same one when it is sent again', () => {
  const {apply, app} = open('/list?quickFilter=overdue&qfNonce=1')
  expect(apply.mock.calls).toEqual([['overdue']])
  expect(app.getPathnameWithParams()).toBe('/list')
  act(() => router.setParams({quickFilter: 'overdue', qfNonce: '2'}))
  expect(apply.mock.calls).toEqual([['overdue'], ['overdue']])
})

it('leaves an unknown one alone', () => {
  const {apply, app} = open('/list?quickFilter=constructor&qfNonce=1')
  expect(apply).not.toHaveBeenCalled()
  expect(app.getSearchParams()).toEqual({quickFilter: 'constructor', qfNonce: '1'})
})
