import {useState} from 'react'
import {translate} from '@/core/language/i18n'
import {FollowupChipRow} from '@/features/followups/form/FollowupChipRow'
import {Group} from './Group'

const METHODS = ['call', 'whatsapp', 'visit', 'other'] as const

export function FollowupGroups() {
  const [method, setMethod] = useState<unknown>('call')
  const options = METHODS.map(value => ({value, label: {en: translate(`leads.followSheet.method.${value}`)}}))
  return (
    <Group name="FollowupChipRow">
      <FollowupChipRow
        field={{key: 'method', type: 'select', label: {en: translate('leads.followSheet.methodLabel')}, options}}
        value={method}
        onChange={setMethod}
        isDisabled={value => value === 'other'}
      />
    </Group>
  )
}
