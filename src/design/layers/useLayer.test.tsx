import {act, render, screen} from '@testing-library/react-native'
import {AccessibilityInfo, Text, type TextProps} from 'react-native'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {ThemeProvider} from '@/design/theme/ThemeProvider'

const nothing = () => undefined

const page = (open: string[]) => (
  <ThemeProvider>
    <Text>Page</Text>
    {['Form', 'Picker'].map(title => (
      <DvBottomSheet key={title} title={title} visible={open.includes(title)} onClose={nothing}>
        <Text>In {title}</Text>
      </DvBottomSheet>
    ))}
  </ThemeProvider>
)

it('brings a screen reader to what lies on top, and back, and hides the rest from it', () => {
  // The status bar clears its immediate only after the test: with a fake one Node miscounts, and a later test hangs.
  jest.useFakeTimers({doNotFake: ['setImmediate', 'clearImmediate']})
  const tell = jest.mocked(AccessibilityInfo.sendAccessibilityEvent)
  const {rerender} = render(page([]))
  const steps = [[], ['Form'], ['Form', 'Picker'], ['Form'], []].map(open => {
    tell.mockClear()
    rerender(page(open))
    act(() => void jest.advanceTimersByTime(300))
    const told = tell.mock.calls.map(([host]) => ('props' in host ? (host.props as TextProps).children : null))
    return [told, ['Page', 'In Form', 'In Picker'].filter(text => screen.queryByText(text))]
  })
  expect(steps).toEqual([
    [[], ['Page']],
    [['Form'], ['In Form']],
    [['Picker'], ['In Picker']],
    [['Form'], ['In Form']],
    [[expect.anything()], ['Page']],
  ])
  jest.useRealTimers()
})
