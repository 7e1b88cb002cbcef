const RATE = 8000

function littleEndian(bytes: number, value: number) {
  const buffer = Buffer.alloc(bytes)
  buffer.writeUIntLE(value, 0, bytes)
  return buffer
}

const chunk = (name: string, ...parts: Buffer[]) => {
  const data = Buffer.concat(parts)
  return Buffer.concat([Buffer.from(name), littleEndian(4, data.length), data])
}

/** Plain samples of one byte each, on one channel. */
const format = [littleEndian(2, 1), littleEndian(2, 1), littleEndian(4, RATE), littleEndian(4, RATE), littleEndian(2, 1), littleEndian(2, 8)]

/** The bytes of a WAV with a soft tone. */
export function soundOf(seconds: number) {
  const tone = Uint8Array.from({length: RATE * seconds}, (_, i) => 128 + Math.round(20 * Math.sin((2 * Math.PI * 440 * i) / RATE)))
  return new Uint8Array(chunk('RIFF', Buffer.from('WAVE'), chunk('fmt ', ...format), chunk('data', Buffer.from(tone)))).buffer
}

/** Stands for every voice of the sample data. */
export const SAMPLE_SOUND = soundOf(3)
