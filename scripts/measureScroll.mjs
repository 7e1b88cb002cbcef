// npm run measure:scroll: how smoothly 420 customers scroll, and how soon a typed letter shows meanwhile, with the
// processor slowed 4 times. Nothing else should keep the machine busy. A folder with a web build may be named after it.
import {buildWeb, findBrowser, installBrowser, installPackages, requireNode} from './prepare.js'

const SLOWED = 4
const POINTS_A_SECOND = 2000

requireNode()
installPackages()
installBrowser()
const {chromium} = await import('@playwright/test')
const {tsImport} = await import('tsx/esm/api')
const {startSampleServer} = await import('./sampleServer.mjs')
const {plantSession} = await tsImport('../e2e/plantSession.ts', import.meta.url)

const server = await startSampleServer({port: 0, folder: process.argv[2] ?? (await buildWeb())})
const browser = await chromium.launch({executablePath: findBrowser()})
const page = await browser.newPage({viewport: {width: 390, height: 844}})
const devTools = await page.context().newCDPSession(page)
await devTools.send('Performance.enable')
const search = page.getByRole('textbox')

await openCustomers()
await loadAll()
await devTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWED})
const frames = []
const memory = []
for (const [from, to] of [[0, 0.25], [0.25, 0.5], [0.5, 0.75], [0.75, 1], [1, 0]]) {
  frames.push(...(await scroll(from, to)))
  memory.push(await usedMemory())
}
const share = limit => `${((100 * frames.filter(ms => ms > limit).length) / frames.length).toFixed(1)} %`
console.log(`${frames.length} frames: ${share(16.7 * 1.2)} over 16.7 ms, ${share(50)} over 50 ms, ${share(100)} over 100 ms, the longest ${Math.max(...frames).toFixed(0)} ms`)
console.log(`Memory after each quarter and back at the top: ${memory.join(', ')}`)
const [, letters] = await Promise.all([scroll(0, 0.25), type('marina')])
console.log(`A typed letter shows after ${letters.map(ms => ms.toFixed(0)).join(', ')} ms`)
await browser.close()
await server.stop()
process.exit()

async function openCustomers() {
  await plantSession(page, server.url, 'layla@orvix.demo')
  await page.goto(`${server.url}/home`)
  await page.getByRole('tab', {name: 'Customers'}).click()
  await page.getByRole('listitem').first().waitFor()
}

async function loadAll() {
  while (!(await page.getByText('End of list').isVisible())) {
    await page.evaluate(`(${findList})().scrollTop = 1e9`)
    await page.waitForTimeout(50)
  }
}

/** The element that scrolls; runs in the page. */
function findList() {
  let element = document.querySelector('[role=listitem]')
  while (element.scrollHeight <= element.clientHeight || !/auto|scroll/.test(getComputedStyle(element).overflowY)) element = element.parentElement
  return element
}

/** From one share of the list to another at a steady pace; gives the length of every frame. */
function scroll(from, to) {
  return page.evaluate(`(async () => {
    const list = (${findList})()
    const distance = list.scrollHeight - list.clientHeight
    const [start, end] = [${from} * distance, ${to} * distance]
    const lengths = []
    let last = await new Promise(requestAnimationFrame)
    const began = last
    for (let done = 0; done < 1; ) {
      const now = await new Promise(requestAnimationFrame)
      lengths.push(now - last)
      last = now
      done = Math.min(((now - began) * ${POINTS_A_SECOND}) / 1000 / Math.abs(end - start), 1)
      list.scrollTop = start + done * (end - start)
    }
    return lengths
  })()`)
}

async function usedMemory() {
  await devTools.send('HeapProfiler.collectGarbage')
  const {metrics} = await devTools.send('Performance.getMetrics')
  const value = name => metrics.find(metric => metric.name === name)?.value ?? 0
  return `${(value('JSHeapUsedSize') / 1e6).toFixed(0)} MB with ${value('Nodes')} nodes`
}

/** Milliseconds from the press of each key to the frame that shows its letter. */
async function type(word) {
  await search.focus()
  const times = []
  for (const letter of word) {
    const shown = page.evaluate(
      () =>
        new Promise(resolve =>
          addEventListener('keydown', ({timeStamp}) => requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - timeStamp))), {once: true, capture: true}),
        ),
    )
    await search.press(letter)
    times.push(await shown)
  }
  return times
}
