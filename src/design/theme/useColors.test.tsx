import {renderHook} from '@testing-library/react-native'
import {useThemeStore} from '@/core/device/themeStore'
import {paperLightTheme} from './paperThemes'
import {tokens} from './tokens'
import {resolveScheme, useColors} from './useColors'

test.each([
  ['dark', 'light', 'dark'],
  ['light', 'dark', 'light'],
  ['system', 'dark', 'dark'],
  ['system', 'light', 'light'],
  ['system', null, 'light'],
  ['system', 'unspecified', 'light'],
] as const)('mode %s on a device that says %s is %s', (mode, device, scheme) => {
  expect(resolveScheme(mode, device)).toBe(scheme)
})

const GREEN = {
  primary: '#008000',
  primaryHover: '#007000',
  primaryLight: '#90EE90',
  primaryText: '#F0FFF0',
  infoText: '#006000',
  infoBg: '#E0FFE0',
}

function colorsNow() {
  const {result, unmount} = renderHook(useColors)
  unmount()
  return result.current
}

test("a workspace's brand replaces its seven colours, in the schemes it has", () => {
  useThemeStore.setState({mode: 'light', brandTheme: {light: GREEN}})
  expect(colorsNow()).toEqual({...tokens.colors.light, ...GREEN, info: GREEN.primary})
  expect(paperLightTheme.colors.primary).toBe(tokens.colors.palette.primary)

  useThemeStore.setState({mode: 'dark'})
  expect(colorsNow()).toEqual(tokens.colors.dark)
})

test('without a brand the colours are the own ones again', () => {
  useThemeStore.setState({mode: 'light', brandTheme: {light: GREEN}})
  useThemeStore.getState().setBrandTheme(null)
  expect(colorsNow()).toEqual(tokens.colors.light)
})

test.each(['0F766E', '', null, 7, {}])('a brand colour of %j is ignored', primary => {
  useThemeStore.setState({mode: 'light', brandTheme: {light: {...GREEN, primary: primary as string}}})
  expect(colorsNow()).toEqual({...tokens.colors.light, ...GREEN, primary: tokens.colors.light.primary})
})
