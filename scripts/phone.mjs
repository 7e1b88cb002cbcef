// npm run phone: builds the app for the connected Android phone or emulator and runs it against the sample server.
import {spawn, spawnSync} from 'node:child_process'
import {at, expo, installPackages, requireNode, stop} from './prepare.js'

requireNode()
installPackages()
const {PORT, printWelcome, requireFreePort, startSampleServer} = await import('./sampleServer.mjs')

const adb = (...args) => spawnSync('adb', args, {encoding: 'utf8'})
const devices = adb('devices')
if (devices.error) stop('The Android SDK was not found: install Android Studio, and put the SDK\'s folder "platform-tools" on the PATH.')
if (!/\tdevice$/m.test(devices.stdout)) stop('No phone is connected: plug one in with USB debugging switched on, or start an emulator.')

await requireFreePort(PORT, 'PORT')
await startSampleServer({port: PORT, folder: at('.cache')})
// The phone's own port 4100 leads to this machine's.
adb('reverse', `tcp:${PORT}`, `tcp:${PORT}`)
await printWelcome('on the phone, once it is built')

const env = {...process.env, EXPO_PUBLIC_API_HOST: `localhost:${PORT}`}
spawn(process.execPath, [expo, 'run:android'], {cwd: at(), env, stdio: 'inherit'}).on('exit', code => process.exit(code ?? 1))
