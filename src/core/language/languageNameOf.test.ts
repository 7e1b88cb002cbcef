import {languageNameOf} from './languageNameOf'

const DisplayNames = Intl.DisplayNames

afterEach(() => Object.assign(Intl, {DisplayNames}))

it.each([
  ['vi', 'en', 'Vietnamese', 'Vietnamese'],
  ['en', 'ar', 'الإنجليزية', 'الإنجليزية'],
  ['pt-BR', 'en', 'Brazilian Portuguese', 'Portuguese'],
  ['no language', 'en', 'no language', 'no language'],
  ['', 'en', '', ''],
])('names "%s" in %s, with the formatter and on a phone without it', (code, uiLang, name, phoneName) => {
  expect(languageNameOf(code, uiLang)).toBe(name)
  jest.isolateModules(() => {
    Object.assign(Intl, {DisplayNames: undefined})
    const phone = require('./languageNameOf') as typeof import('@/core/language/languageNameOf')
    expect(phone.languageNameOf(code, uiLang)).toBe(phoneName)
  })
})
