import {labelText, optionText} from './labelText'

test.each([
  [{en: '', vi: 'Tên'}, 'Tên'],
  ['Kitchen', 'Kitchen'],
  [null, ''],
])('the label %j reads "%s" in Chinese', (label, text) => expect(labelText(label, 'zh')).toBe(text))

test('an option without a label shows its value', () => {
  expect(optionText({value: 'doors', label: {}}, 'en')).toBe('doors')
})
