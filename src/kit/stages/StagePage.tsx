/*
 * Renders the stage named in the route, or nothing for an unknown name.
 */
import {useLocalSearchParams} from 'expo-router'
import {stages} from './stages'

export function StagePage() {
  const {stage} = useLocalSearchParams<{stage: string}>()
  const Stage = stages[stage]
  return Stage ? <Stage /> : null
}
