import {labelText} from './labelText'

test('a label falls back to any text that it has', () => {
  expect(labelText({en: '', vi: 'Tên'}, 'zh')).toBe('Tên')
})
