// npm run cover: the picture at the top of the README.
import {at, installBrowser, installPackages, requireNode} from './prepare.js'
import {addressOf, screenRoutes} from './screenRoutes.js'

const SCREENS = [
  ['home', 'en', 'light'],
  ['customers', 'en', 'light'],
  ['whatsapp-id', 'en', 'dark'],
  ['customers-id', 'ar', 'light'],
  ['schedule', 'ar', 'dark'],
]

requireNode()
await installPackages()
installBrowser()
const {browser, newContext, serve, signIn, takePicture} = await import('./camera.mjs')
const server = await serve()

const pictures = []
for (const [name, language, scheme] of SCREENS) {
  const route = screenRoutes().find(route => route.name === name)
  const context = await newContext(language, scheme, {width: 390, height: 844}, 2)
  const ask = await signIn(context, server, route.person, language)
  pictures.push(await takePicture(context, server.url + (await addressOf(route, ask))))
  await context.close()
}

const page = await browser.newPage({viewport: {width: 1800, height: 900}})
const phone = picture =>
  `<img style="min-width:0;border:5px solid #1f2430;border-radius:22px" src="data:image/png;base64,${picture.toString('base64')}">`
await page.setContent(`<!doctype html><body style="margin:0;display:flex;align-items:start;gap:24px;padding:12px">${pictures.map(phone).join('')}`)
await page.locator('body').screenshot({path: at('cover.png'), omitBackground: true})
await browser.close()
await server.stop()
console.log('The picture is in cover.png.')
