import {DispatchCard} from '@/features/dispatch/list/DispatchCard'
import {DispatchPartnerActionSheet} from '@/features/dispatch/status/DispatchActionBar'
import {Group} from './Group'

const nothing = () => {}

export function DispatchGroups() {
  return (
    <Group name="DispatchCard, DispatchPartnerActionSheet">
      <DispatchCard
        customerName="Marina Heights"
        status="accepted"
        counterpartyName="Mekong Install Co."
        regionName="Dubai"
        timeLabel="03/03/2026, 14:30"
        lastEventLabel="Quote created · 03/05/2026, 09:05"
        followupCount={2}
        onPress={nothing}
      />
      <DispatchCard customerName="" status="dispatched" onPress={nothing} />
      <DispatchPartnerActionSheet
        status="accepted"
        permissions={{canCompleteMyDispatch: true, canDisputeMyDispatch: true}}
        onAction={nothing}
      />
    </Group>
  )
}
