// npm start: the app in the browser, against a server with sample data.
import {buildWeb, installPackages, requireNode, stop} from './prepare.js'

requireNode()
await installPackages()
const {PORT, printWelcome, requireFreePort, startSampleServer} = await import('./sampleServer.mjs')
await requireFreePort(PORT, 'PORT')
const folder = await buildWeb().catch(error => stop(error.message))
await startSampleServer({port: PORT, folder})
await printWelcome(`at http://localhost:${PORT}`)
