import {act, renderHook} from '@testing-library/react-native'
import {createPage, ThisPage} from '@/design/layers/thisPage'
import {useWayOn} from './useWayOn'

it('waits under another page, and is gone with what has asked for it', () => {
  const page = createPage()
  const open = () => renderHook(useWayOn, {wrapper: ({children}) => <ThisPage value={page}>{children}</ThisPage>})
  const [stays, closes] = [open(), open()]
  const gone: string[] = []
  stays.result.current(() => gone.push('at once'))
  act(() => page.setState({isShown: false}))
  stays.result.current(() => gone.push('on return'))
  closes.result.current(() => gone.push('never'))
  closes.unmount()
  expect(gone).toEqual(['at once'])
  for (const isShown of [true, false, true]) act(() => page.setState({isShown}))
  expect(gone).toEqual(['at once', 'on return'])
})
