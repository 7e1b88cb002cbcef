import {screenRoutes} from '../../../scripts/screenRoutes'
import {SIGNED_IN_SCREENS} from './RootStack'

it('keeps every screen but signing in and registering from whoever is signed out', () => {
  const guarded = SIGNED_IN_SCREENS.map(([name]) => name)
  const open = screenRoutes().filter(({file}) => !guarded.includes(file.startsWith('(tabs)/') ? '(tabs)' : file))
  expect(open.map(({file}) => file)).toEqual(['login', 'register'])
})
