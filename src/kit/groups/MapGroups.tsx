import {useState} from 'react'
import {View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {ActionChip} from '@/design/controls/ActionChip'
import {FieldCheckinBlock} from '@/features/followups/checkin/FieldCheckinBlock'
import {useFieldCheckin} from '@/features/followups/checkin/useFieldCheckin'
import {CheckinMiniMap} from '@/maps/mini/CheckinMiniMap'
import {Group} from './Group'

export function MapGroups() {
  const [address, setAddress] = useState('')
  const checkin = useFieldCheckin()
  return (
    <>
      <Group name="CheckinMiniMap">
        <CheckinMiniMap lat={25.0781} lng={55.1402} onAddress={setAddress} />
        <DvText variant="caption" color="secondary">
          {address}
        </DvText>
      </Group>
      <Group name="FieldCheckinBlock">
        <FieldCheckinBlock checkin={checkin} />
      </Group>
      <Group name="ActionChip">
        <View style={{alignItems: 'flex-start'}}>
          <ActionChip icon="refresh-outline" label="Start afresh" disabled={!checkin.photo} onPress={checkin.reset} />
        </View>
      </Group>
    </>
  )
}
