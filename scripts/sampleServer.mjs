import {createServer} from 'node:net'
import {tsImport} from 'tsx/esm/api'
import {stop} from './prepare.js'

export const PORT = Number(process.env.PORT ?? 4100)

export async function requireFreePort(port, variable) {
  if (!Number.isInteger(port) || port < 1 || port > 65535) stop(`${variable} must be a number up to 65535, like ${variable}=4200.`)
  const isFree = await new Promise(resolve => {
    const probe = createServer().once('error', () => resolve(false))
    probe.listen(port, '127.0.0.1', () => probe.close(() => resolve(true)))
  })
  if (!isFree) stop(`Port ${port} is in use: end the program that uses it, or choose another port with ${variable}=${port + 100} before the command.`)
}

export async function startSampleServer(options) {
  const {startSampleServer: start} = await tsImport('../sample-server/main.ts', import.meta.url)
  return start(options)
}

export async function printWelcome(place) {
  const {createCompanies, PASSWORD} = await tsImport('../sample-server/people.ts', import.meta.url)
  const {workspaces, people} = createCompanies()
  const workspaceName = id => workspaces.find(workspace => workspace.id === id).name
  console.log(`\nOrvix CRM runs ${place}\n\nSign in with the password ${PASSWORD} as`)
  for (const {email, preferredLanguage, memberships} of people) {
    const places = memberships.map(({role, workspaceId}) => `${role.name.en}, ${workspaceName(workspaceId)}`)
    console.log(`  ${email.padEnd(18)}  ${preferredLanguage ?? 'en'}  ${places.join(' and ')}`)
  }
  console.log('\nCtrl+C ends it.')
}
