import {useLoaded} from '@/entity/loading/useLoaded'

async function settleAll<Answers>(scope: string, requests: {[Name in keyof Answers]: Promise<Answers[Name]>}) {
  const names = Object.keys(requests)
  const outcomes = await Promise.allSettled(Object.values(requests))
  const failures = outcomes.flatMap(outcome => (outcome.status === 'rejected' ? [outcome.reason as unknown] : []))
  if (failures.length === outcomes.length) return {figures: {}, failure: failures[0]}
  for (const failure of failures) console.warn(`[${scope}] partial load failed:`, failure)
  const answers = outcomes.flatMap((outcome, index) => (outcome.status === 'fulfilled' ? [[names[index], outcome.value]] : []))
  return {figures: Object.fromEntries(answers) as Partial<Answers>}
}

/**
 * The load of a tab: `ask` starts all its requests, and their answers come together. One that fails leaves a gap in
 * `figures`, and `retryOf` then gives what asks again; only when all fail is there a `failure`. While `loading`, the
 * figures are still those of the load before.
 */
export function useTabFigures<Answers>(scope: string, query: unknown, ask: () => {[Name in keyof Answers]: Promise<Answers[Name]>}) {
  const {data, error, loading, reload} = useLoaded(query, () => settleAll<Answers>(scope, ask()), {keepData: true})
  const figures: Partial<Answers> = data?.figures ?? {}
  const retryOf = (name: keyof Answers) => (data !== undefined && !(name in figures) ? reload : undefined)
  return {figures, retryOf, loading, failure: loading ? undefined : (error ?? data?.failure), reload}
}
