const SAMPLE_RATE = 16_000

/** Runs on the audio thread, and hands over 100 ms at a time as the phone does. */
const WORKLET = `registerProcessor('pcm', class extends AudioWorkletProcessor {
  chunk = new Int16Array(${SAMPLE_RATE / 10})
  filled = 0
  process([[samples = []]]) {
    for (const sample of samples) {
      this.chunk[this.filled++] = Math.max(-1, Math.min(1, sample)) * 0x7fff
      if (this.filled < this.chunk.length) continue
      this.port.postMessage(this.chunk.buffer)
      this.filled = 0
    }
    return true
  }
})`

export async function startPcmCapture(onChunk: (bytes: ArrayBuffer) => void): Promise<() => void> {
  const context = new AudioContext({sampleRate: SAMPLE_RATE})
  const script = URL.createObjectURL(new Blob([WORKLET], {type: 'text/javascript'}))
  let microphone: MediaStream | undefined
  function stop() {
    microphone?.getTracks().forEach(track => track.stop())
    void context.close()
  }

  try {
    await context.audioWorklet.addModule(script)
    microphone = await navigator.mediaDevices.getUserMedia({audio: true})
    const node = new AudioWorkletNode(context, 'pcm', {numberOfOutputs: 0, channelCount: 1, channelCountMode: 'explicit'})
    node.port.onmessage = ({data}: MessageEvent<ArrayBuffer>) => onChunk(data)
    context.createMediaStreamSource(microphone).connect(node)
    // A page that was opened without a tap may play only now that it has the microphone.
    context.resume().catch(() => undefined)
  } catch (error) {
    stop()
    throw error
  } finally {
    URL.revokeObjectURL(script)
  }
  return stop
}
