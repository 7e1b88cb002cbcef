import {Children, type ReactNode, type Ref} from 'react'
import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {Linking} from 'react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {EntityCardModern, type EntityCardModernProps} from './EntityCardModern'
import type {CardAction} from './CardSwipeRow'
import type {EntityCardData} from './entityCardData'

const mockCalls: string[] = []

/** Swiping takes a finger; here it counts what the card asks for. */
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => {
  const {createElement, Fragment, useImperativeHandle} = jest.requireActual<typeof import('react')>('react')
  return function Swipeable({ref, children, renderRightActions}: MockSwipeableProps) {
    useImperativeHandle(ref, () => ({
      openRight: () => void mockCalls.push('open'),
      close: () => void mockCalls.push('close'),
    }))
    return createElement(Fragment, null, children, renderRightActions())
  }
})

interface MockSwipeableProps {
  ref: Ref<object>
  children: ReactNode
  renderRightActions: () => ReactNode
}

const tags = (count: number) => Array.from({length: count}, (_, i) => ({id: `t${i}`, name: `Tag ${i}`, color: null}))
const FULL: EntityCardData = {
  id: 'c1',
  name: 'Omar Haddad',
  company: 'Al Noor',
  phone: '0044 20 7946 0958',
  addressText: 'Al Wasl Road 7',
  tags: tags(5),
}
const BARE = {id: 'c1', name: 'Omar Haddad'}
const STALLED = {templateKey: 'customerDetail.staleNoFollowup', params: {days: 3}}
const FOLLOW_UP = {key: 'writeFollowup', icon: 'ChatLineRound'}

type Props = Partial<EntityCardModernProps<EntityCardData, CardAction>>

const show = (props: Props) => render(<EntityCardModern data={BARE} {...props} />)
const texts = () => screen.getAllByText(/./).map(node => Children.toArray(node.props.children).join(''))

it.each<[string, Props, string[]]>([
  ['only a name', {}, []],
  ['all default lines', {data: FULL}, ['Al Noor', '+44 20****0958', 'Al Wasl Road 7', 'Tag 0', 'Tag 1', 'Tag 2', '+2']],
  ['three tags without a rest', {data: {...BARE, tags: tags(3)}}, ['Tag 0', 'Tag 1', 'Tag 2']],
  ['no lines when none are chosen', {data: FULL, fields: []}, []],
  ['a score', {data: {...BARE, score: 85}}, ['85']],
  ['no score of 0', {data: {...BARE, score: 0}, scoreLabel: 'pts'}, []],
  ['no score that is a text', {data: {...BARE, score: '85' as unknown as number}}, []],
  ['why a stage has stalled', {data: {...BARE, isStageBlocked: true, blockReason: STALLED}}, ['No follow-up for 3 days']],
  ['no stalled stage without a reason', {data: {...BARE, isStageBlocked: true}}, []],
  ['no silence of 0 days', {data: {...BARE, staleNoFollowup: {stale: true, daysStuck: 0}}}, []],
  ['how long nobody has called', {data: {...BARE, staleNoFollowup: {stale: true, daysStuck: 9}}}, ['No follow-up for 9 days']],
  ['no action without a label', {primaryAction: FOLLOW_UP}, []],
])('shows %s', (_, props, shown) => {
  show(props)
  expect(texts()).toEqual(['Omar Haddad', ...shown])
})

it('dials the number as it is stored, and shows it when nothing can dial', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('No app'))
  show({data: FULL})
  await act(async () => void fireEvent.press(screen.getByLabelText('Call 0044 20 7946 0958')))
  expect(openURL).toHaveBeenCalledWith('tel:0044 20 7946 0958')
  expect(useToastStore.getState()).toMatchObject({message: FULL.phone, kind: 'info'})
})

it.each([
  ['press', 'Omar Haddad', ['open c1']],
  ['longPress', 'Omar Haddad', ['hold c1']],
  ['press', '+44 20****0958', []],
  ['press', 'Al Wasl Road 7', ['address c1']],
  ['press', 'Follow up', ['writeFollowup c1']],
])('tells of a %s on "%s" as %j', async (event, text, told) => {
  jest.spyOn(Linking, 'openURL').mockResolvedValue(true)
  const calls: string[] = []
  show({
    data: FULL,
    primaryAction: FOLLOW_UP,
    primaryActionLabel: 'Follow up',
    onPress: id => calls.push(`open ${id}`),
    onLongPress: ({id}) => calls.push(`hold ${id}`),
    onAddressTap: ({id}) => calls.push(`address ${id}`),
    onPrimaryPress: ({key}, {id}) => calls.push(`${key} ${id}`),
  })
  await act(async () => void fireEvent(screen.getByText(text), event))
  expect(calls).toEqual(told)
})

describe('a card with actions', () => {
  beforeEach(() => {
    mockCalls.length = 0
    jest.useFakeTimers()
  })
  afterEach(() => jest.useRealTimers())
  const onHintShown = () => void mockCalls.push('shown')

  it.each([
    ['opens for a moment to show that it can be swiped', [FOLLOW_UP], 900, ['open', 'close', 'shown']],
    ['has not shown it when it goes away while open', [FOLLOW_UP], 899, ['open']],
    ['has nothing to show without them', [], 5000, []],
  ])('%s', (_, swipeActions, time, calls) => {
    const {unmount} = show({swipeActions, triggerHint: true, onHintShown})
    act(() => jest.advanceTimersByTime(time))
    unmount()
    act(() => jest.advanceTimersByTime(5000))
    expect(mockCalls).toEqual(calls)
  })

  it('closes before it runs one', () => {
    show({swipeActions: [FOLLOW_UP], onSwipeAction: ({key}, {id}) => void mockCalls.push(`${key} ${id}`)})
    fireEvent.press(screen.getByRole('button', {name: 'writeFollowup'}))
    expect(mockCalls).toEqual(['close', 'writeFollowup c1'])
  })
})
