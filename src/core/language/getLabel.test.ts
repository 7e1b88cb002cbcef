import {getLabel} from './getLabel'
import {i18n} from './i18n'

it.each([
  [null, 'en', ''],
  ['', 'en', ''],
  ['Sales', 'ar', 'Sales'],
  [0, 'en', '0'],
  [{en: '', zh: '销售'}, 'en', '销售'],
  [{zh: '销售', en: 'Sales'}, 'ar', 'Sales'],
  [{vi: 'Bán hàng'}, 'ar', 'Bán hàng'],
  [{zh: '销售', en: 'Sales'}, 'fr', 'Sales'],
  [{fr: 'Ventes'}, 'zh', 'Ventes'],
  [{en: 1, zh: 2}, 'en', ''],
])('%j in %s is "%s"', (value, lang, text) => {
  expect(getLabel(value, lang)).toBe(text)
})

it('follows the UI language when none is named', async () => {
  await i18n.changeLanguage('zh')
  expect(getLabel({en: 'Sales', zh: '销售'})).toBe('销售')
  await i18n.changeLanguage('en')
})
