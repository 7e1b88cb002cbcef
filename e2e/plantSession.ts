import type {Page} from '@playwright/test'
import {PASSWORD} from '../sample-server/people'

/** Signs one of the sample people in without the sign-in screen; of several workspaces the first, unless one is named. */
export async function plantSession(page: Page, url: string, email: string, workspace?: string) {
  const login = async (body: object) => {
    const answer = await page.request.post(`${url}/api/auth/login`, {data: {email, rememberMe: true, ...body}})
    return (await answer.json()).data
  }
  let session = await login({password: PASSWORD})
  if (session.needSelectTenant) {
    session = await login({tenant: workspace ?? session.tenants[0].slug, selectToken: session.selectToken})
  }

  const stored = {
    'dv.accessToken': session.token,
    'dv.refreshToken': session.refreshToken,
    // A card that opens by itself would take a tap that is meant for its buttons.
    'dv.customerSwipeHintShown': '1',
    direction: session.user.preferredLanguage === 'ar' ? 'rtl' : 'ltr',
  }
  await page.goto(`${url}/terms`)
  await page.evaluate(items => Object.assign(localStorage, items), stored)
}
