import {crc32, deflateSync} from 'node:zlib'

const WIDTH = 160
const HEIGHT = 120

/** A house under a blue sky. */
function colorAt(x: number, y: number): number[] {
  const fromMiddle = Math.abs(x - WIDTH / 2)
  if (y >= 100) return [134, 168, 112]
  if (y >= 72 && fromMiddle < 8) return [110, 78, 54]
  if (y >= 56 && fromMiddle < 38) return [240, 228, 206]
  if (y < 56 && fromMiddle < (y - 26) * 1.6) return [176, 92, 70]
  return [168, 208, 238]
}

const numbers = (...values: number[]) => Buffer.from(values.map(n => n.toString(16).padStart(8, '0')).join(''), 'hex')

function chunk(name: string, ...data: Buffer[]) {
  const body = Buffer.concat([Buffer.from(name), ...data])
  return Buffer.concat([numbers(body.length - name.length), body, numbers(crc32(body))])
}

const row = (y: number) => Buffer.from([0, ...Array.from({length: WIDTH}, (_, x) => colorAt(x, y)).flat()])

/** The bytes of a PNG, which stands for every photo of the sample data. */
export const SAMPLE_PICTURE = new Uint8Array(
  Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', numbers(WIDTH, HEIGHT), Buffer.from([8, 2, 0, 0, 0])),
    chunk('IDAT', deflateSync(Buffer.concat(Array.from({length: HEIGHT}, (_, y) => row(y))))),
    chunk('IEND'),
  ]),
).buffer
