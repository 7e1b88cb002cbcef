import {createServer} from 'node:net'
import {tsImport} from 'tsx/esm/api'
import {stop} from './prepare.js'

export const PORT = Number(process.env.PORT ?? 4100)

export async function requireFreePort(port, variable) {
  const isFree = await new Promise(resolve => {
    const probe = createServer().once('error', () => resolve(false))
    probe.listen(port, () => probe.close(() => resolve(true)))
  })
  if (!isFree) stop(`Port ${port} is in use: end the program that uses it, or choose another port with ${variable}=${port + 100} before the command.`)
}

export async function startSampleServer(options) {
  const {startSampleServer: start} = await tsImport('../sample-server/main.ts', import.meta.url)
  return start(options)
}

export async function printWelcome(address) {
  const {people, PASSWORD} = await tsImport('../sample-server/people.ts', import.meta.url)
  console.log(`\nOrvix CRM runs at ${address}\n\nSign in with the password ${PASSWORD} as`)
  for (const {email, about} of people) console.log(`  ${email.padEnd(18)}  ${about}`)
  console.log('\nCtrl+C ends it.')
}
