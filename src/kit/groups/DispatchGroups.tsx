import {CounterCell} from '@/features/dispatch/list/CounterCell'
import {DispatchCard} from '@/features/dispatch/list/DispatchCard'
import {DispatchPartnerActionSheet} from '@/features/dispatch/status/DispatchActionBar'
import {Group, States} from './Group'
import {samples} from '@/kit/samples'

const nothing = () => {}

export function DispatchGroups() {
  return (
    <Group name="CounterCell, DispatchCard, DispatchPartnerActionSheet">
      <States>
        <CounterCell icon="mail-unread-outline" label={samples.waiting} count={19} active onPress={nothing} />
        <CounterCell icon="checkmark-outline" label={samples.open} count={0} active={false} onPress={nothing} />
        <CounterCell icon="checkmark-done-outline" label={samples.won} count={null} active={false} onPress={nothing} />
      </States>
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
