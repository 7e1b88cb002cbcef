import {mkdirSync, renameSync, writeFileSync} from 'node:fs'
import {resolve} from 'node:path'
import {findBrowser} from '../../scripts/prepare'

const RATE = 16_000

/** One second, which the browser repeats. The pitch slides, or the noise filter would take it for a hum. */
function wave(loudness: number) {
  const file = Buffer.alloc(44 + RATE * 2)
  file.write('RIFF....WAVEfmt ')
  const header = [[4, file.length - 8], [16, 16], [20, 0x10001], [24, RATE], [28, RATE * 2], [32, 0x100002], [40, RATE * 2]] as const
  for (const [at, value] of header) file.writeUInt32LE(value, at)
  file.write('data', 36)
  for (let sample = 0; sample < RATE; sample += 1) {
    const time = sample / RATE
    file.writeInt16LE(Math.round(loudness * Math.sin(2 * Math.PI * (300 * time + 400 * time ** 2))), 44 + sample * 2)
  }
  return file
}

/** For `test.use` at the top of a file. The browser's own fake microphone beeps, which is voice only now and then. */
export function microphone(hears: 'voice' | 'silence') {
  const path = resolve(`.cache/microphone-${hears}.wav`)
  mkdirSync('.cache', {recursive: true})
  // Another worker's browser may be reading it.
  writeFileSync(`${path}.${process.pid}`, wave(hears === 'voice' ? 20_000 : 0))
  renameSync(`${path}.${process.pid}`, path)
  const fake = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream', `--use-file-for-fake-audio-capture=${path}`]
  return {permissions: ['microphone'], launchOptions: {executablePath: findBrowser(), args: ['--disable-gpu', ...fake]}}
}
