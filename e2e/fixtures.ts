import {test as base, expect, type Page} from '@playwright/test'
import {startSampleServer} from '../sample-server/main'
import {PASSWORD} from '../sample-server/people'
import {watchForFaults} from './faults'

export {expect}

type SampleServer = Awaited<ReturnType<typeof startSampleServer>>

export interface App {
  server: SampleServer
  open(path?: string): Promise<void>
  /** Opens the app as this person, past the sign-in screen; of several workspaces the first is taken. */
  signIn(email: string, path?: string): Promise<void>
}

/** Each test has a server with fresh data, and afterwards no page may have done what `watchForFaults` looks for. */
export const test = base.extend<{app: App; server: SampleServer}>({
  server: async ({}, use) => {
    const server = await startSampleServer({port: 0, folder: process.env.WEB_BUILD ?? 'dist'})
    await use(server)
    await server.stop()
  },
  context: async ({context}, use) => {
    const findFaults = await watchForFaults(context)
    await use(context)
    expect(await findFaults()).toEqual([])
  },
  app: async ({page, server}, use) => {
    const open = async (path = '/') => void (await page.goto(server.url + path))
    await use({
      server,
      open,
      async signIn(email, path) {
        await plantSession(page, server.url, email)
        await open(path)
      },
    })
  },
})

async function plantSession(page: Page, url: string, email: string) {
  const login = async (body: object) => {
    const answer = await page.request.post(`${url}/api/auth/login`, {data: {email, rememberMe: true, ...body}})
    return (await answer.json()).data
  }
  let session = await login({password: PASSWORD})
  if (session.needSelectTenant) session = await login({tenant: session.tenants[0].slug, selectToken: session.selectToken})

  const stored = {
    'dv.accessToken': session.token,
    'dv.refreshToken': session.refreshToken,
    direction: session.user.preferredLanguage === 'ar' ? 'rtl' : 'ltr',
  }
  await page.goto(`${url}/terms`)
  await page.evaluate(items => Object.entries(items).forEach(([key, value]) => localStorage.setItem(key, value)), stored)
}
