import {RefreshControl, Text} from 'react-native'
import {render, screen} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {DvDetailPage} from './DvDetailPage'
import {DvListPage} from './DvListPage'

jest.mock('expo-router', () => ({Stack: {Screen: () => null}, router: {}}))

it.each([
  [{loading: true, error: new Error()}, 'loading'],
  [{error: new Error()}, 'error'],
  [{}, 'record'],
])('a detail page with %p shows its %s', (state, expected) => {
  render(
    <DvDetailPage
      title="Customer"
      {...state}
      loadingContent={<Text>loading</Text>}
      errorContent={<Text>error</Text>}
    >
      <Text>record</Text>
    </DvDetailPage>,
    {wrapper: PaperProvider},
  )
  expect(screen.getByText(/loading|error|record/)).toHaveTextContent(expected)
})

it('a list page is pulled down only where the page itself refreshes', () => {
  const stray = jest.fn()
  const listProps = {
    data: ['row'],
    renderItem: () => null,
    onRefresh: stray,
    refreshControl: <RefreshControl refreshing={false} onRefresh={stray} />,
  }
  const {rerender} = render(<DvListPage title="Customers" listProps={listProps} />, {wrapper: PaperProvider})
  expect(screen.UNSAFE_queryByType(RefreshControl)).toBeNull()

  const onRefresh = jest.fn()
  rerender(<DvListPage title="Customers" listProps={listProps} onRefresh={onRefresh} refreshing />)
  expect(screen.UNSAFE_getByType(RefreshControl).props).toMatchObject({onRefresh, refreshing: true})
})
