import {useState, type ReactElement} from 'react'
import {fireEvent, render, screen} from '@testing-library/react-native'
import {SafeAreaInsetsContext} from 'react-native-safe-area-context'
import {ApiError} from '@/core/http/ApiError'
import {DvButton} from '@/design/controls/DvButton'
import {DvText} from '@/design/content/DvText'
import {useConfirmSheetStore} from '@/design/sheets/confirmSheet'
import {RecordActionBar} from './RecordActionBar'
import {RecordPage, type RecordPageProps} from './RecordPage'

jest.mock('expo-router', () => ({Stack: {Screen: () => null}}))

const wrapper = ({children}: {children: ReactElement}) => (
  <SafeAreaInsetsContext value={{top: 0, bottom: 0, left: 0, right: 0}}>{children}</SafeAreaInsetsContext>
)

function Body() {
  const [touched, setTouched] = useState(false)
  return <DvButton onPress={() => setTouched(true)}>{touched ? 'touched' : 'body'}</DvButton>
}

type Props = RecordPageProps<string>
const page = (record: Partial<Props['record']>, more?: Partial<Props>) => (
  <RecordPage
    title="title"
    failedTitle="failed"
    record={{data: 'a', error: null, loading: false, reload: async () => {}, ...record}}
    bottomBar={<DvText>bar</DvText>}
    sheets={<DvText>sheet</DvText>}
    {...more}
  >
    {() => <Body />}
  </RecordPage>
)

const error = new ApiError({kind: 'business', friendlyMessage: 'reason', status: 403})
const TEXTS = ['body', 'bar', 'Loading…', 'failed', 'reason', 'Retry', 'gone', 'locked']
const notices = {notFound: {description: 'gone'}, noAccess: {title: 'locked'}}

it.each([
  ['the record', page({}), ['body', 'bar']],
  ['a reload', page({loading: true}), ['Loading…']],
  ['a failed reload', page({error}), ['failed', 'reason', 'Retry']],
  ['a record that is gone, also from under its bar,', page({error}, {keepBar: true}), ['failed', 'reason', 'Retry']],
  ['no record', page({data: null}, notices), ['failed', 'Retry', 'gone']],
  ['a refusal with a notice of its own', page({error}, notices), ['locked']],
])('%s stands between the title and the sheets', (_, element, shown) => {
  render(element, {wrapper})
  expect(['title', ...TEXTS, 'sheet'].filter(text => screen.queryByText(text))).toEqual(['title', ...shown, 'sheet'])
})

it.each([
  [false, 'body'],
  [true, 'touched'],
])('with keepBody %s a reload leaves "%s"', (keepBody, text) => {
  render(page({}, {keepBody}), {wrapper})
  fireEvent.press(screen.getByText('body'))
  screen.rerender(page({loading: true}, {keepBody}))
  expect(screen.queryByText('touched')).toBeNull()
  screen.rerender(page({}, {keepBody}))
  expect(screen.getByText(text)).toBeTruthy()
})

describe('the action bar', () => {
  const onPress = jest.fn()
  const actions = (keys: string) => [...keys].map(key => ({key, label: key, onPress}))

  it.each([
    ['', []],
    ['ab', ['a', 'b']],
    ['abc', ['a', 'b', 'More']],
  ])('of "%s" has the buttons %j', (keys, labels) => {
    render(<RecordActionBar actions={actions(keys)} />, {wrapper})
    expect(screen.queryAllByRole('button').map(button => button.props.accessibilityLabel)).toEqual(labels)
  })

  it('has the rest under More, and takes no press while it is disabled', () => {
    render(<RecordActionBar actions={actions('abcd')} actionLoading />, {wrapper})
    for (const button of screen.getAllByRole('button')) fireEvent.press(button)
    expect([onPress.mock.calls, useConfirmSheetStore.getState().state.kind]).toEqual([[], 'idle'])
    screen.rerender(<RecordActionBar actions={actions('abcd')} />)
    fireEvent.press(screen.getByText('More'))
    expect(useConfirmSheetStore.getState().state).toMatchObject({actions: [{key: 'c'}, {key: 'd'}]})
  })
})
