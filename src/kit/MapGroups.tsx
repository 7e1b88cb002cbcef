import {useState} from 'react'
import {DvText} from '@/design/content/DvText'
import {CheckinMiniMap} from '@/maps/mini/CheckinMiniMap'
import {Group} from './Group'

export function MapGroups() {
  const [address, setAddress] = useState('')
  return (
    <Group name="CheckinMiniMap">
      <CheckinMiniMap lat={25.0781} lng={55.1402} onAddress={setAddress} />
      <DvText variant="caption" color="secondary">
        {address}
      </DvText>
    </Group>
  )
}
