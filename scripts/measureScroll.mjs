// npm run measure:scroll [LIST] [FOLDER]: whether a long list scrolls fluently with the processor slowed 4 and 8 times,
// and how soon a typed letter shows meanwhile. Nothing else should keep the machine busy. FOLDER holds a web build.
import {existsSync} from 'node:fs'
import {buildWeb, findBrowser, installBrowser, installPackages, requireNode, stop} from './prepare.js'

/** Who has some hundred records in a list, where it is, what shows once all of it is loaded, and whether one types there. */
const LISTS = {
  customers: {person: 'layla@orvix.demo', address: '/(tabs)'},
  leads: {person: 'layla@orvix.demo', address: '/leads', end: 'No more'},
  opportunities: {person: 'layla@orvix.demo', address: '/opportunities', end: 'No more'},
  contracts: {person: 'layla@orvix.demo', address: '/contracts', end: 'No more'},
  approvals: {person: 'sara@orvix.demo', address: '/approvals', end: 'No more', fill: control => control.addApprovalRequests(200)},
  dispatches: {person: 'omar@orvix.demo', address: '/dispatch', end: 'No more', typing: false},
  chat: {person: 'layla@orvix.demo', address: '/whatsapp/wa-long', end: 'All messages loaded'},
  notifications: {person: 'layla@orvix.demo', address: '/notifications', end: /^Older\s*105$/, typing: false},
}

const GAP = 8
const LONG_FRAME = 100
const POINTS_A_SECOND = 2000

const words = process.argv.slice(2)
const folder = words.find(word => !(word in LISTS) && existsSync(word))
const name = words.find(word => word !== folder) ?? 'customers'
if (!(name in LISTS)) stop(`"${name}" is neither a folder nor one of the lists: ${Object.keys(LISTS).join(', ')}.`)

requireNode()
await installPackages()
installBrowser()
const {chromium} = await import('@playwright/test')
const {tsImport} = await import('tsx/esm/api')
const {startSampleServer} = await import('./sampleServer.mjs')
const {plantSession} = await tsImport('../e2e/plantSession.ts', import.meta.url)

const server = await startSampleServer({port: 0, folder: folder ?? (await buildWeb())})
const browser = await chromium.launch({executablePath: findBrowser()})
const page = await browser.newPage({viewport: {width: 390, height: 844}})
const devTools = await page.context().newCDPSession(page)
await devTools.send('Performance.enable')
const search = page.getByRole('textbox')

await open(LISTS[name])
await loadAll(LISTS[name])
const slowed4 = await run(4)
const slowed8 = await run(8)
if (LISTS[name].typing !== false) {
  await slowDown(4)
  const [, letters] = await Promise.all([scroll(0, 0.25), type('marina')])
  console.log(`Slowed 4 times, a typed letter shows after ${letters.map(ms => ms.toFixed(0)).join(', ')} ms`)
}
const faults = [
  slowed4.blank > 0 && 'slowed 4 times it goes blank',
  slowed8.blank > 0 && 'slowed 8 times it goes blank',
  slowed4.long >= 1 && `slowed 4 times, 1 % or more of its frames take over ${LONG_FRAME} ms`,
].filter(Boolean)
console.log(
  faults.length > 0
    ? `The list does NOT scroll fluently: ${faults.join('; ')}.`
    : `The list scrolls fluently: never blank, and slowed 4 times under 1 % of its frames take over ${LONG_FRAME} ms.`,
)
await browser.close()
await server.stop()
process.exit(faults.length > 0 ? 1 : 0)

function slowDown(rate) {
  return devTools.send('Emulation.setCPUThrottlingRate', {rate})
}

/** Down the list and up again; tells how it went, and gives the percentages of blank and of long frames. */
async function run(rate) {
  await slowDown(rate)
  const frames = []
  const memory = []
  for (const [from, to] of [[0, 0.25], [0.25, 0.5], [0.5, 0.75], [0.75, 1], [1, 0]]) {
    frames.push(...(await scroll(from, to)))
    memory.push(await usedMemory())
  }
  const share = counts => (100 * frames.filter(counts).length) / frames.length
  const over = limit => share(({ms}) => ms > limit)
  const blank = share(({isBlank}) => isBlank)
  const percent = value => `${value.toFixed(2)} %`
  console.log(`Slowed ${rate} times, ${frames.length} frames: ${percent(blank)} without a card in the middle of the screen`)
  console.log(`  ${percent(over(16.7 * 1.2))} over 16.7 ms, ${percent(over(50))} over 50 ms, ${percent(over(LONG_FRAME))} over ${LONG_FRAME} ms, the longest ${Math.max(...frames.map(({ms}) => ms)).toFixed(0)} ms`)
  console.log(`  Memory after each quarter and back at the top: ${memory.join(', ')}`)
  return {blank, long: over(LONG_FRAME)}
}

async function open({person, address, fill}) {
  fill?.(server.control)
  await plantSession(page, server.url, person)
  await page.goto(server.url + address)
  await page.getByRole('listitem').first().waitFor()
}

async function loadAll({end = 'End of list'}) {
  while (!(await page.getByText(end).isVisible())) {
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

/** From one share of the list to another at a steady pace; gives the length of every frame, and whether it was blank. */
function scroll(from, to) {
  return page.evaluate(`(async () => {
    const list = (${findList})()
    const distance = list.scrollHeight - list.clientHeight
    const [start, end] = [${from} * distance, ${to} * distance]
    const {top, height} = list.getBoundingClientRect()
    const middle = top + height / 2
    // The gap between two cards is no blank.
    const isCardInMiddle = row => {
      if (row?.role !== 'listitem') return false
      const {top, bottom} = row.getBoundingClientRect()
      return top <= middle + ${GAP} && bottom >= middle - ${GAP} && row.textContent !== ''
    }
    // Asking every row in every frame would slow what is measured.
    let card
    const showsCard = () => {
      const near = [card, card?.nextElementSibling, card?.previousElementSibling]
      card = near.find(isCardInMiddle) ?? [...list.querySelectorAll('[role=listitem]')].find(isCardInMiddle)
      return card !== undefined
    }
    const frames = []
    let last = await new Promise(requestAnimationFrame)
    const began = last
    for (let done = 0; done < 1; ) {
      const now = await new Promise(requestAnimationFrame)
      done = Math.min(((now - began) * ${POINTS_A_SECOND}) / 1000 / Math.abs(end - start), 1)
      list.scrollTop = start + done * (end - start)
      frames.push({ms: now - last, isBlank: !showsCard()})
      last = now
    }
    return frames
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
