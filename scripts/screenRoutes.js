const fs = require('node:fs')
const path = require('node:path')

const ROUTES = path.resolve(__dirname, '../src/app')

/**
 * Who has records on which screens, by the beginning of a screen's name; the first row that fits holds, and
 * `person: null` is signed out. A screen with "[id]" shows the first record of a `list` of the API. Most screens need
 * no row: they are Layla's, and the list of "/leads/[id]" is "/leads".
 */
const VISITS = [
  {screens: ['login', 'register'], person: null},
  {screens: ['dispatch'], person: 'omar', list: '/provider/provider-falcon/dispatches'},
  {screens: ['partners'], person: 'omar', list: '/provider/provider-falcon/partnerships'},
  {screens: ['voice-confirm'], list: '/voice/recordings'},
  {screens: ['my-dispatch'], person: 'linh', list: '/my-dispatches'},
  {screens: ['schedule-id'], list: '/appointments'},
  {screens: ['approvals'], person: 'sara', list: '/approvals/requests?tab=pending'},
  {screens: ['whatsapp-channels'], person: 'sara'},
  {screens: ['whatsapp-id', 'whatsapp-card'], list: '/inbox/conversations?tab=mine&platform=whatsapp'},
  {screens: ['inbox-social'], list: '/inbox/conversations?tab=mine&platform=instagram'},
  {screens: ['inbox-comment'], list: '/social-comments/threads?tab=mine'},
]

function withVisit(route) {
  const {person = 'layla', list = route.path.split('/[id]')[0]} =
    VISITS.find(({screens}) => screens.some(start => route.name.startsWith(start))) ?? {}
  return {...route, person, list}
}

const nameOf = route => route.replace('(tabs)/', '').replace(/\/index$/, '').replaceAll('/', '-').replace('[id]', 'id')

/** Every screen with its address and its visit: "(tabs)/leads.tsx" is "leads", "customers/[id].tsx" is "customers-id". */
const screenRoutes = () =>
  fs
    .readdirSync(ROUTES, {recursive: true})
    .map(file => file.replaceAll('\\', '/'))
    .filter(file => /^[^_+]+\.tsx$/.test(file) && file !== 'index.tsx')
    .map(file => file.replace('.tsx', ''))
    // The address "/" is the start, which moves on.
    .map(route =>
      route === '(tabs)/index'
        ? {file: route, name: 'customers', path: '/(tabs)'}
        : {file: route, name: nameOf(route), path: `/${route.replace('(tabs)/', '').replace(/\/index$/, '')}`},
    )
    .map(withVisit)

/** The address to open. `get` asks the API in the visitor's name, and gives the answer's data or null. */
async function addressOf({path, list}, get) {
  if (!path.includes('[id]')) return path
  const data = await get(list)
  const first = (data?.records ?? data?.items ?? data)?.[0]
  return path.replace('[id]', first?.id ?? first?.recordingId ?? '1')
}

module.exports = {addressOf, screenRoutes}
