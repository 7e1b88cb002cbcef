import type {RecorderOptions} from '@/features/voice/recorder/recordingChain'

const KINDS = ['visit', 'revisit', 'ad_hoc'] as const

const textOf = (value: unknown) => (typeof value === 'string' && value ? value : undefined)

/** What the screen's address asks to record. */
export function optionsOfAddress(params: Record<string, unknown>): RecorderOptions {
  const customerId = textOf(params.customerId)
  const kind = KINDS.find(known => known === params.kind) ?? (customerId ? 'visit' : 'ad_hoc')
  return {kind, customerId, revisitId: textOf(params.revisitId), recordingDevice: 'mobile_mic'}
}
