import {useState} from 'react'
import {useOpening} from '@/design/sheets/useOpening'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listUnlinkedCheckins, type CheckinEntityType} from '@/features/followups/checkin/checkinService'

export type UnlinkedCheckins = ReturnType<typeof useUnlinkedCheckins>

/** The earlier check-ins that could prove a visit to this record, and the chosen one. Neither outlasts the record. */
export function useUnlinkedCheckins(visited: {entityType: CheckinEntityType; entityId: string} | null) {
  const load = async () => (visited ? listUnlinkedCheckins(visited.entityType, visited.entityId) : [])
  const {data: checkins = []} = useLoaded(visited, load, {enabled: visited !== null})
  const [chosenId, choose] = useState<string | null>(null)
  useOpening(JSON.stringify(visited), () => choose(null))
  return {checkins, chosenId, choose}
}
