export interface TrackedEvent {
  name: string
  props: Record<string, unknown>
  /** Milliseconds since the epoch. */
  ts: number
}

const CAPACITY = 100
const events: TrackedEvent[] = []

/** Keeps a product event in memory for the developers' event log. */
export function trackEvent(name: string, props: Record<string, unknown> = {}) {
  events.push({name, props, ts: Date.now()})
  if (events.length > CAPACITY) events.shift()
}

/** The last `count` events, oldest first. */
export const getRecentEvents = (count = 50): TrackedEvent[] => events.slice(Math.max(0, events.length - count))

export function _clearEventBuffer() {
  events.length = 0
}
