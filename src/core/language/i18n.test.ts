import {i18n, runtimeText, translate, type TextKey} from './i18n'

afterEach(() => i18n.changeLanguage('en'))

it('gives the text of the current language, with its parameters as they are', async () => {
  expect(translate('auth.signup.codeSent', {email: 'a&b <{{email}}>'})).toBe('Code sent to a&b <{{email}}>')
  expect(translate('auth.signup.resendCode', {seconds: 5})).toBe('Resend (5s)')
  expect(translate('no.such.key' as TextKey)).toBe('no.such.key')
})

it('keeps what is filled in in order inside Arabic', async () => {
  await i18n.changeLanguage('ar')
  expect(translate('auth.signup.codeSent', {email: 'li@orvix.demo'})).toContain('\u2068li@orvix.demo\u2069')
  expect(translate('update.downloadFailedHttp', {status: 404})).toContain('(HTTP 404)')
})

it.each([
  ['Họ tên', 'Nhập họ tên'],
  ['Ý định', 'Nhập ý định'],
  ['WhatsApp', 'Nhập WhatsApp'],
  ['KPI', 'Nhập KPI'],
  ['Zalo', 'Nhập Zalo'],
])('begins the label "%s" in a Vietnamese sentence: %s', async (field, text) => {
  await i18n.changeLanguage('vi')
  expect(translate('customerEdit.placeholderEnter', {field})).toBe(text)
})

it.each([
  ['customerEdit.placeholderEnter', {field: '姓名'}, '请输入姓名'],
  ['customerEdit.placeholderEnter', {field: 'WhatsApp'}, '请输入 WhatsApp'],
  ['home.briefing.stageBlocked', {customerName: '王磊', stage: 'VIP', days: 3}, '王磊 在 VIP 阶段已停滞 3 天'],
] as const)('parts a Latin label from the Chinese words beside it: %s %o', async (key, params, text) => {
  await i18n.changeLanguage('zh')
  expect(translate(key, params)).toBe(text)
})

it('keeps an Arabic name from moving the number after it inside English', () => {
  const quiet = (customerName: string) =>
    translate('briefing.template.high_intent_unfollowed', {customerName, days: 9}).split(' without')[0]
  expect([quiet('Emma'), quiet('أحمد')]).toEqual(['Emma 9d', '\u2068أحمد\u2069 9d'])
})

it.each([
  ['a known key', ['common.save'], 'Save'],
  ['an unknown key', ['leads.status.frozen'], 'leads.status.frozen'],
  ['an unknown key with a fallback', ['leads.status.frozen', 'Frozen'], 'Frozen'],
  ['a group of texts is no text', ['leads.status', 'Status'], 'Status'],
  ['what every object has', ['constructor.name', 'Name'], 'Name'],
  ['a text that is no key at all', ['Call back: tomorrow. Or not', undefined], 'Call back: tomorrow. Or not'],
] as [string, [string, string?], string][])('looks up at run time: %s', (_, args, text) => {
  expect(runtimeText(...args)).toBe(text)
})
