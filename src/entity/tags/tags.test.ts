import {toLocalizedTags} from './tags'

it.each([
  ['a plain name', 'VIP', 'en', 'VIP'],
  ['the language itself', {zh: '重要', en: 'Key'}, 'en', 'Key'],
  ['Chinese before English', {zh: '重要', en: 'Key'}, 'ar', '重要'],
  ['English before others', {vi: 'Quan trọng', en: 'Key'}, 'zh', 'Key'],
  ['any text', {vi: 'Quan trọng'}, 'zh', 'Quan trọng'],
  ['the id when every text is empty', {zh: '', en: ''}, 'en', 't1'],
  ['the id without a name', undefined, 'en', 't1'],
])('a tag shows %s', (_, name, lang, shown) => {
  expect(toLocalizedTags([null, {id: 't1', name}], lang)).toEqual([{id: 't1', name: shown, color: null}])
})

it.each([[null], [undefined], ['VIP'], [{}]])('has no tags in %p', value => {
  expect(toLocalizedTags(value, 'en')).toEqual([])
})
