import {renderHook} from '@testing-library/react-native'

import {i18n} from './i18n'
import {useRTL} from './useRTL'

const mockPlatform = {runsRTL: false, turns: true}

jest.mock('@/platform/screen/direction', () => ({
  isRunningRTL: () => mockPlatform.runsRTL,
  get turnsLeftAndRight() {
    return mockPlatform.turns
  },
}))

afterEach(() => i18n.changeLanguage('en'))

it.each([
  ['a phone', true, 'ar', false],
  ['a phone', true, 'ar', true],
  ['a phone', true, 'en', false],
  ['a phone', true, 'en', true],
  ['a browser', false, 'ar', false],
  ['a browser', false, 'ar', true],
  ['a browser', false, 'en', false],
  ['a browser', false, 'en', true],
] as const)('on %s (turns sides: %s) rows and texts in "%s" begin at its side, running right to left: %s', async (...row) => {
  const [, turns, language, runsRTL] = row
  Object.assign(mockPlatform, {turns, runsRTL})
  await i18n.changeLanguage(language)
  const {flex, textAlign, startSide, endSide} = renderHook(useRTL).result.current

  const seen = (side: 'left' | 'right') => (turns && runsRTL ? {left: 'right', right: 'left'}[side] : side)
  const start = language === 'ar' ? 'right' : 'left'
  expect((flex === 'row-reverse') !== runsRTL ? 'right' : 'left').toBe(start)
  expect([seen(textAlign), seen(startSide)]).toEqual([start, start])
  expect(endSide).not.toBe(startSide)
})
