import {useState} from 'react'
import {messageOf} from '@/core/feedback/messageOf'
import type {CapabilityResult} from './capabilityResult'
import {nativeCapabilities, type NativeCapability} from './nativeCapabilities'

export type CapabilityRunState =
  | {phase: 'idle'}
  | {phase: 'running'}
  | {phase: 'done'; result: CapabilityResult}
  | {phase: 'error'; message: string}

/** What has been tried since the screen was opened. */
export function useCapabilityRuns() {
  const [runs, setRuns] = useState<Record<string, CapabilityRunState>>({})
  const [runningAll, setRunningAll] = useState(false)
  const stateOf = ({key}: NativeCapability): CapabilityRunState => runs[key] ?? {phase: 'idle'}

  async function runCapability({key, check}: NativeCapability): Promise<boolean> {
    const show = (state: CapabilityRunState) => setRuns(others => ({...others, [key]: state}))
    show({phase: 'running'})
    try {
      const result = await check()
      show({phase: 'done', result})
      return result.ok
    } catch (error) {
      show({phase: 'error', message: messageOf(error)})
      return false
    }
  }

  async function runAll() {
    setRunningAll(true)
    for (const capability of nativeCapabilities) await runCapability(capability)
    setRunningAll(false)
  }

  function count(required: boolean) {
    const counted = nativeCapabilities.filter(capability => capability.required === required)
    const hasPassed = (state: CapabilityRunState) => state.phase === 'done' && state.result.ok
    return {passed: counted.filter(capability => hasPassed(stateOf(capability))).length, total: counted.length}
  }

  return {stateOf, runCapability, runAll, runningAll, required: count(true), optional: count(false)}
}
