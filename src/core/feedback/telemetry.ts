import {messageOf} from './messageOf'

export type TelemetryContext = Record<string, unknown>
type TelemetrySink = (level: 'info' | 'error', message: string, context?: TelemetryContext) => void

let sink: TelemetrySink = () => {}

export function setTelemetrySink(next: TelemetrySink) {
  sink = next
}

export const captureEvent = (name: string, props?: TelemetryContext) => report('info', name, props)

/** `context.scope` names the place that failed, such as "lead.batch". */
export const captureException = (error: unknown, context?: TelemetryContext) =>
  report('error', messageOf(error), context)

const report: TelemetrySink = (level, message, context) => {
  try {
    sink(level, message, context)
  } catch {
    // Telemetry never fails its caller.
  }
}
