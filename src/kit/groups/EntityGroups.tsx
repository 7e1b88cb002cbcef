import {useState} from 'react'
import {useRuntimeText, useT} from '@/core/language/useT'
import {DvStatusTag} from '@/design/content/DvStatusTag'
import {EntityCardModern} from '@/entity/card/EntityCardModern'
import type {EntityCardData} from '@/entity/card/entityCardData'
import {buildCardFieldRows} from '@/entity/cardFields/cardFields'
import {GroupHeading} from '@/entity/list/GroupHeading'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const tag = (name: string, color: string | null = null) => ({id: name, name, color})

const customer: EntityCardData = {
  id: 'omar',
  name: samples.person,
  company: samples.company,
  phone: '00971 50 123 4567',
  addressText: samples.place,
  tags: [tag(samples.hot, '#D97706'), tag(samples.waiting, '#0F766E'), tag(samples.team), tag(samples.pool), tag(samples.draft)],
}
const bare = ({id, name}: EntityCardData) => ({id, name})

const CHOSEN: Record<string, string> = {owner: samples.person, email: 'omar@alnoor.example', customerNo: 'KH-00417'}

const FOLLOW_UP = {key: 'writeFollowup', icon: 'ChatLineRound'}
const ACTIONS = [
  FOLLOW_UP,
  {key: 'addAppointment', icon: 'Calendar'},
  {key: 'releaseToPublicSea', icon: 'WaterDrop'},
]

export function EntityGroups() {
  const t = useT()
  return (
    <>
      <Group name="EntityCardModern">
        <EntityCardModern data={customer} />
        <EntityCardModern
          data={{...bare(customer), score: 85}}
          fields={buildCardFieldRows('customers', Object.keys(CHOSEN), key => CHOSEN[key])}
          statusSlot={<DvStatusTag variant="info" label={samples.open} />}
          scoreLabel={samples.points}
        />
        <EntityCardModern
          data={{
            ...customer,
            name: samples.longCompany,
            score: 7,
            isStageBlocked: true,
            blockReason: {templateKey: 'customers.block.quote', params: {days: 12}},
            staleNoFollowup: {stale: true, daysStuck: 21},
            bottomMetaText: samples.note,
          }}
          fields={[]}
          statusSlot={<DvStatusTag variant="success" label={samples.won} />}
          badgeSlot={<DvStatusTag variant="warning" label={samples.duplicate} />}
        />
      </Group>
      <Group name="EntityCardModern · actions">
        <CardWithActions />
      </Group>
      <Group name="GroupHeading">
        <GroupHeading caption={t('notifications.timeGroup.today')} />
        <EntityCardModern data={bare(customer)} />
      </Group>
    </>
  )
}

/** Opens for a moment by itself; its last line says what has been called. */
function CardWithActions() {
  const [last, setLast] = useState('')
  const runtimeText = useRuntimeText()
  const labelOf = (key: string) => runtimeText(`cardActions.actions.${key}`)
  return (
    <EntityCardModern
      data={{...customer, bottomMetaText: last}}
      onPress={() => setLast('onPress')}
      onLongPress={() => setLast('onLongPress')}
      onAddressTap={() => setLast('onAddressTap')}
      primaryAction={FOLLOW_UP}
      primaryActionLabel={labelOf(FOLLOW_UP.key)}
      onPrimaryPress={({key}) => setLast(`onPrimaryPress ${key}`)}
      swipeActions={ACTIONS}
      swipeActionLabel={labelOf}
      onSwipeAction={({key}) => setLast(`onSwipeAction ${key}`)}
      triggerHint
      onHintShown={() => setLast('onHintShown')}
    />
  )
}
