/*
 * Shows tag rows, the hints about duplicate customers and the banner of a quick filter, all on
 * fixed sample records. Only the ticked tag is state; the other handlers do nothing or merely
 * wait.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {CollisionBanner} from '@/entity/duplicates/CollisionBanner'
import {CollisionCard} from '@/entity/duplicates/CollisionCard'
import {QuickFilterBanner} from '@/entity/filters/QuickFilterBanner'
import {TagRow} from '@/entity/tags/TagRow'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const TAGS = [
  {id: 'hot', name: samples.hot, color: '#D97706', group: samples.team},
  {id: 'waiting', name: samples.waiting},
]

/**
 * Two kinds of match: one with an owner and department, one without an owner that is marked as in
 * the public sea.
 */
const MATCHES = [
  {id: 'owned', ownerName: samples.person, ownerDept: samples.team},
  {id: 'free', inPublicSea: true},
]

const nothing = () => {}
/**
 * Resolves after 1000 ms, so a claim stays pending long enough to be seen.
 */
const takeASecond = () => new Promise<void>(resolve => setTimeout(resolve, 1000))

export function TagAndHintGroups() {
  // One id is held, so at most one row is ticked, and an id passed to onToggle replaces the one
  // before.
  const [ticked, setTicked] = useState('hot')
  return (
    <>
      <Group name="EntityTagPickerSheet · rows">
        <View>
          {TAGS.map(tag => (
            <TagRow key={tag.id} tag={tag} selected={tag.id === ticked} disabled={false} onToggle={setTicked} />
          ))}
        </View>
      </Group>
      <Group name="CollisionHint">
        <CollisionBanner count={MATCHES.length} onPress={nothing} />
        {MATCHES.map(item => (
          <CollisionCard key={item.id} kind="customer" item={item} onClaim={takeASecond} />
        ))}
      </Group>
      <Group name="QuickFilterBanner">
        <QuickFilterBanner label={samples.hot} onClear={nothing} />
      </Group>
    </>
  )
}
