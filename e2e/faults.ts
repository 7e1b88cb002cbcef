import {inspect} from 'node:util'
import type {BrowserContext, Page} from '@playwright/test'
import en from '../src/locales/en.json'

type Texts = {[key: string]: string | Texts}

const pathsOf = (texts: Texts, parent = ''): string[] =>
  Object.entries(texts).flatMap(([name, text]) =>
    typeof text === 'string' ? [parent + name] : [parent + name, ...pathsOf(text, `${parent}${name}.`)],
  )

const catalogPaths = new Set(pathsOf(en).filter(path => path.includes('.')))

/** A key of the catalog, or one that would stand in a group of it: "leads.status.won", not "contract.pdf". */
const isBareKey = (word: string) => catalogPaths.has(word) || catalogPaths.has(word.replace(/\.\w+$/, ''))

const bareKeysIn = (text: string) => (text.match(/\b[A-Za-z]\w*(\.\w+)+/g) ?? []).filter(isBareKey)

/** Runs in the page: tells every text that it shows, and what it says to a screen reader. */
function reportTexts() {
  const report = (window as unknown as {reportText: (text: string) => void}).reportText
  const tell = (text: string | null) => text && /\{\{|\w\.\w/.test(text) && report(text)
  const tellAll = (node: Node) => {
    if (node.nodeType === Node.TEXT_NODE && !/^(SCRIPT|STYLE)$/.test(node.parentElement?.tagName ?? '')) tell(node.textContent)
    if (node instanceof Element) for (const name of ['aria-label', 'placeholder', 'title']) tell(node.getAttribute(name))
    node.childNodes.forEach(tellAll)
  }
  new MutationObserver(changes => changes.forEach(({target, addedNodes}) => [target, ...addedNodes].forEach(tellAll))).observe(
    document,
    {subtree: true, childList: true, characterData: true, attributeFilter: ['aria-label', 'placeholder', 'title']},
  )
}

const isLiveTranscription = (address: string) => new URL(address).pathname.startsWith('/api/voice/streaming/')

/** Names a failure of this kind: `npm test` does not let a second try make up for it. */
export const FAULTS = 'What no page may do'

/** Collects what no page of the app may ever do; the answer gives what was found so far. */
export async function watchForFaults(context: BrowserContext): Promise<() => Promise<string[]>> {
  const faults = new Set<string>()
  const addresses = new Set<string>()
  const tokens = new Set<string>()

  context.on('weberror', problem => faults.add(`uncaught error: ${inspect(problem.error())}`))
  context.on('console', message => {
    const isFailedRequest = message.text().startsWith('Failed to load resource')
    if (message.type() === 'error' && !isFailedRequest) faults.add(`console error: ${message.text()}`)
  })
  context.on('request', request => {
    addresses.add(request.url())
    const [, token] = request.headers().authorization?.split(' ') ?? []
    if (token) tokens.add(token)
  })
  context.on('page', (page: Page) => {
    page.on('framenavigated', frame => addresses.add(frame.url()))
    page.on('websocket', socket => isLiveTranscription(socket.url()) || addresses.add(socket.url()))
  })
  await context.exposeBinding('reportText', (_, text: string) => {
    for (const key of bareKeysIn(text)) faults.add(`bare catalog key on the page: ${key}`)
    if (text.includes('{{')) faults.add(`unfilled text on the page: ${text}`)
  })
  await context.addInitScript(reportTexts)

  return async () => {
    // Whatever a page has still to tell arrives before its next answer.
    await Promise.all(context.pages().map(page => page.evaluate(() => 0).catch(() => 0)))
    for (const address of addresses)
      for (const token of tokens)
        if (decodeURIComponent(address).includes(token)) faults.add(`access token in an address: ${address.split('?')[0]}`)
    return [...faults]
  }
}
