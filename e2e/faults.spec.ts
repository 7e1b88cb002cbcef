import {expect, test} from '@playwright/test'
import {watchForFaults} from './faults'

const page = (body: string) => ({contentType: 'text/html', body: `<title>x</title><body>${body}</body>`})
const script = (code: string) => `<script>${code}</script>`
const call = "{headers: {Authorization: 'Bearer secret.token'}}"

const cases: [what: string, body: string, fault: RegExp | null][] = [
  ['a quiet page', '<p>Sign in to contract.pdf, v1.2</p>', null],
  ['a failed request', script("fetch('/missing')"), null],
  ['an uncaught error', script("setTimeout(() => { throw new Error('boom') })"), /uncaught error: .*Error: boom/],
  ['a forgotten promise', script("Promise.reject(new Error('boom'))"), /uncaught error: .*Error: boom/],
  ['a console error', script("console.error('bad prop')"), /console error: bad prop/],
  ['a token in an address', script(`fetch('/api', ${call}).then(() => fetch('/file?t=secret.token'))`), /token in an address/],
  ['a bare key', '<p>auth.login</p>', /bare catalog key on the page: auth\.login/],
  ['a key that the catalog lacks', '<p>common.rtlRestart.nothing</p>', /bare catalog key/],
  ['a bare key for screen readers', '<button aria-label="auth.login">x</button>', /bare catalog key/],
  ['an unfilled text', '<p>Hello {{name}}</p>', /unfilled text on the page/],
]

for (const [what, body, fault] of cases) {
  test(`the net lets through or catches ${what}`, async ({context}) => {
    const findFaults = await watchForFaults(context)
    await context.route('**/*', route =>
      route.request().resourceType() === 'document' ? route.fulfill(page(body)) : route.fulfill({status: 404}),
    )
    const tab = await context.newPage()
    await tab.goto('http://app.test/')
    await tab.waitForLoadState('networkidle')
    const faults = await findFaults()
    if (fault) expect(faults.join('\n')).toMatch(fault)
    else expect(faults).toEqual([])
  })
}
