import ar from '../../src/locales/ar.json'
import en from '../../src/locales/en.json'
import vi from '../../src/locales/vi.json'
import zh from '../../src/locales/zh.json'
import type {NavModuleKey} from '../../src/shell/navigation/navModules'
import {button, expect, test} from '../fixtures'
import {plantSession} from '../plantSession'
import {goBack, IN_DUBAI, leaveModule, LESS_MOTION, move, onScreen, openModule, rows, shownModules} from './modules'
import type {Texts} from './modules'
import {watchForTrouble} from './watchForTrouble'

test.use({...IN_DUBAI, ...LESS_MOTION})
// Each of these walks through some twenty modules.
test.slow()

/** They show figures or a map, and no records. */
const BOARDS: NavModuleKey[] = ['dashboard', 'salesReport', 'kpi', 'routePlan', 'distributionMap', 'checkinBoard']

const DOCUMENTS: NavModuleKey[] = ['quotes', 'contracts', 'orders']

interface Walk {
  name: string
  workspace?: string
  texts: Texts
  /** So many modules, `among` them these. */
  sees: number
  among: NavModuleKey[]
  /** These lists open without a row. */
  empty?: NavModuleKey[]
  /** The first row of these is a notice that leads nowhere. */
  noPage?: NavModuleKey[]
}

const WALKS: Walk[] = [
  {name: 'layla', texts: en, sees: 17, among: ['approvals', 'whatsapp']},
  {name: 'layla', workspace: 'saigon-lotus', texts: en, sees: 14, among: ['customers'], empty: ['schedule']},
  {name: 'sara', texts: en, sees: 18, among: ['approvals'], empty: ['customers', 'leads', 'myDispatch'], noPage: ['notifications']},
  {name: 'wei', texts: zh, sees: 17, among: ['approvals', 'whatsapp']},
  {name: 'fatima', texts: ar, sees: 17, among: ['whatsapp'], empty: ['approvals', 'schedule']},
  {name: 'khalid', texts: ar, sees: 17, among: ['whatsapp'], empty: ['leads', 'opportunities', ...DOCUMENTS, 'approvals']},
  {name: 'priya', texts: en, sees: 17, among: ['approvals'], empty: [...DOCUMENTS, 'whatsapp']},
  {name: 'omar', texts: en, sees: 18, among: ['partnerships', 'dispatch'], empty: ['approvals', 'quotes', 'contracts']},
  {name: 'yusuf', texts: en, sees: 16, among: ['customers'], empty: ['leads', 'opportunities', ...DOCUMENTS, 'approvals', 'schedule']},
  {name: 'linh', texts: en, sees: 4, among: ['myDispatch'], empty: ['schedule']},
  {name: 'hoa', texts: vi, sees: 15, among: ['customers'], empty: ['myDispatch', 'schedule']},
  {name: 'minh', texts: vi, sees: 3, among: ['customers'], empty: ['schedule']},
]

for (const {name, workspace, texts, sees, among, empty = [], noPage = []} of WALKS) {
  test(`${name} opens every module${workspace ? ` of ${workspace}` : ''} and its first record`, async ({app, page}) => {
    const findTrouble = await watchForTrouble(page)
    const expectNoTrouble = async (where: string) => {
      expect(await findTrouble(), where).toEqual([])
      await expect(button(page, texts.common.retry), where).toHaveCount(0)
    }
    await plantSession(page, app.server.url, `${name}@orvix.demo`, workspace)
    await app.open()
    const modules = await shownModules(page, texts)
    expect(modules.map(({key}) => key)).toEqual(expect.arrayContaining(among))
    expect(modules).toHaveLength(sees)

    for (const module of modules) {
      await openModule(page, module)
      await expectNoTrouble(module.key)
      if (empty.includes(module.key)) await expect(rows(page), module.key).toHaveCount(0)
      else if (![...BOARDS, ...noPage].includes(module.key)) {
        // On its title: further down a card has buttons of its own.
        await move(page, () => rows(page).first().click({position: {x: 180, y: 24}}))
        await expectNoTrouble(`the first record of ${module.key}`)
        await goBack(page, texts)
      }
      await leaveModule(page, module, texts)
    }
  })
}

const EMPTY_STATES: Partial<Record<NavModuleKey, string>> = {
  customers: 'No customers',
  leads: 'No leads yet',
  schedule: 'No appointments or tasks yet',
  approvals: 'Nothing waiting for you',
  revisits: 'No revisits',
  dashboard: 'No data',
  salesReport: 'No report',
  kpi: 'No KPI data',
  routePlan: 'within 5 km',
  distributionMap: '0 total No data for the selected filters',
  checkinBoard: 'No check-ins',
  opportunities: 'No opportunities',
  quotes: 'No quotes',
  contracts: 'No contracts',
  orders: 'No orders',
  myDispatch: 'No dispatches yet',
  notifications: 'No notifications',
}

test('a newly registered workspace finds every module empty, and is told so', async ({app, page}) => {
  const findTrouble = await watchForTrouble(page)
  const email = 'noor@desert.example'
  const fill = (name: string, text: string) => page.getByLabel(name, {exact: true}).fill(text)
  await app.open('/register')
  await fill('Company name', 'Desert Rose Trading')
  await fill('Your name', 'Noor Aziz')
  await fill('Email', email)
  await fill('Password', 'sand2026dunes')
  await page.getByRole('checkbox').check()
  await button(page, 'Send code').click()
  await expect(page.getByText(`Code sent to ${email}`)).toBeVisible()
  await fill('Verification code', app.server.control.registrationCode(email) ?? '')
  await button(page, 'Create workspace').click()
  await expect(page.getByText('All caught up!')).toBeVisible()

  const modules = await shownModules(page)
  expect(modules.map(({key}) => key).sort()).toEqual(Object.keys(EMPTY_STATES).sort())
  for (const module of modules) {
    await openModule(page, module)
    await expect.poll(() => onScreen(page), module.key).toContain(EMPTY_STATES[module.key])
    expect(await findTrouble(), module.key).toEqual([`Code sent to ${email}`, 'Workspace created'])
    await expect(rows(page), module.key).toHaveCount(0)
    await leaveModule(page, module)
  }
  await button(page, 'Record').click()
  await expect(page.getByText('No recordings yet')).toBeVisible()
})
