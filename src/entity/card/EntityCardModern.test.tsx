import {Children} from 'react'
import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {Linking, type GestureResponderEvent, type ViewProps} from 'react-native'
import {useToastStore} from '@/core/feedback/toastStore'
import {EntityCardModern, type EntityCardModernProps} from './EntityCardModern'
import type {CardAction} from './CardSwipeRow'
import type {EntityCardData} from './entityCardData'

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
  await act(async () => void fireEvent.press(screen.getByLabelText('Call 0044 20 7946 0958, +44 20****0958')))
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

it('tells a screen reader the lines that can be tapped, and offers them and the badge as actions', () => {
  const run = jest.fn()
  show({data: FULL, badgeAction: {label: '2 duplicates', run}})
  const card = screen.getByHintText('+44 20****0958, Al Wasl Road 7, 2 duplicates')
  expect(card.props.accessibilityActions).toMatchObject(
    ['Call 0044 20 7946 0958', 'Open Map', '2 duplicates'].map(label => ({label})),
  )
  fireEvent(card, 'accessibilityAction', {nativeEvent: {actionName: '2 duplicates'}})
  expect(run).toHaveBeenCalledTimes(1)
})

describe('a card with actions', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())
  const SLIDING = 300
  const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
  const action = () => screen.queryByRole('button', {name: 'writeFollowup'})
  /** Tells the row of a finger's way as React Native does; the last 10 ms are at `speed`, in points a second. */
  async function swipe(distance: number, speed = 0, down = 0) {
    const row = () => screen.root.props as Required<ViewProps>
    const at = (pageX: number, timestamp: number) =>
      ({nativeEvent: {pageX, pageY: timestamp && down, timestamp}}) as GestureResponderEvent
    const [nearEnd, end] = [at(distance - speed / 100, 200), at(distance, 210)]
    row().onStartShouldSetResponderCapture(at(0, 0))
    if (row().onMoveShouldSetResponderCapture(nearEnd)) {
      act(() => void row().onResponderGrant(nearEnd))
      for (const event of [nearEnd, end]) act(() => row().onResponderMove(event))
      act(() => row().onResponderRelease(end))
    }
    await wait(SLIDING)
  }

  it.each([
    ['opens for a moment to show that it can be swiped', [FOLLOW_UP], 600 + SLIDING, [true, false], 1],
    ['has not shown it when it goes away while open', [FOLLOW_UP], 599, [true, true], 0],
    ['has nothing to show without them', [], 5000, [false, false], 0],
  ])('%s', async (_, swipeActions, time, open, shown) => {
    const onHintShown = jest.fn()
    const {unmount} = show({swipeActions, triggerHint: true, onHintShown})
    await wait(299)
    expect(action()).toBeNull()
    await wait(1)
    const first = action() !== null
    await wait(time)
    expect([first, action() !== null]).toEqual(open)
    unmount()
    await wait(5000)
    expect(onHintShown).toHaveBeenCalledTimes(shown)
  })

  it.each<[string, [distance: number, speed?: number, down?: number][], boolean]>([
    ['no swipe', [], false],
    ['a short swipe', [[-80]], false],
    ['a long one', [[-82]], true],
    ['a short, quick one', [[-40, -1000]], true],
    ['one that goes further down than sideways', [[-100, 0, 120]], false],
    ['one to the right', [[200]], false],
    ['a short way back', [[-200], [78]], true],
    ['a long way back', [[-200], [82]], false],
  ])('has buttons only while open: %s', async (_, swipes, isOpen) => {
    show({swipeActions: [FOLLOW_UP]})
    for (const way of swipes) await swipe(...way)
    expect(action() !== null).toBe(isOpen)
  })

  it('closes as it runs one', async () => {
    const onSwipeAction = jest.fn()
    show({swipeActions: [FOLLOW_UP], onSwipeAction})
    await swipe(-200)
    fireEvent.press(action()!)
    await wait(SLIDING)
    expect(onSwipeAction.mock.calls).toEqual([[FOLLOW_UP, BARE]])
    expect(action()).toBeNull()
  })
})
