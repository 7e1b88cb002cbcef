import {useState} from 'react'
import {useT} from '@/core/language/useT'
import {DvDateField} from '@/design/dates/DvDateField'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {SingleChoiceChips} from '@/entity/filters/FilterChips'
import {FilterSection} from '@/entity/filters/FilterSection'
import {FilterSheet} from '@/entity/filters/FilterSheet'
import {useLoaded} from '@/entity/loading/useLoaded'
import {CustomerUserPickerSheet} from '@/entity/pickers/CustomerUserPickerSheet'
import {getOwnerOptions, type UserOption} from '@/entity/pickers/userOptionService'
import {APPOINTMENT_PRIORITIES, APPOINTMENT_STATUSES} from '@/features/schedule/appointmentService'
import {draftOf, filterOf, type AppointmentFilterValue} from './appointmentFilter'

interface AppointmentFilterSheetProps {
  visible: boolean
  value: AppointmentFilterValue
  onApply: (value: AppointmentFilterValue) => void
  onClose: () => void
}

export function AppointmentFilterSheet({value, onApply, ...sheet}: AppointmentFilterSheetProps) {
  const t = useT()
  const [owners, setOwners] = useState<UserOption[]>([])
  const statuses = APPOINTMENT_STATUSES.map(value => ({value, label: t(`schedule.status.${value}`)}))
  const priorities = APPOINTMENT_PRIORITIES.map(value => ({value, label: t(`schedule.priority.${value}`)}))
  return (
    <FilterSheet
      {...sheet}
      value={draftOf(value)}
      onApply={draft => onApply(filterOf(draft))}
      maxHeight="90%"
      texts={{title: t('schedule.filter.title'), reset: t('schedule.filter.reset'), apply: t('schedule.filter.apply')}}
    >
      {({draft, change}) => (
        <>
          <FilterSection title={t('schedule.filter.status')}>
            <SingleChoiceChips options={statuses} value={draft.status} onChange={status => change({status})} />
          </FilterSection>
          <FilterSection title={t('schedule.filter.priority')}>
            <SingleChoiceChips options={priorities} value={draft.priority} onChange={priority => change({priority})} />
          </FilterSection>
          <OwnerSection value={draft.ownerId} onChange={ownerId => change({ownerId})} owners={owners} onOwners={setOwners} />
          <DaySection title={t('schedule.filter.startDate')} value={draft.from} onChange={from => change({from})} />
          <DaySection title={t('schedule.filter.endDate')} value={draft.to} onChange={to => change({to})} />
        </>
      )}
    </FilterSheet>
  )
}

interface OwnerSectionProps {
  value?: string
  onChange: (ownerId: string | undefined) => void
  /** Only for the name. The sheet keeps them while it is closed. */
  owners: UserOption[]
  onOwners: (owners: UserOption[]) => void
}

function OwnerSection({value, onChange, owners, onOwners}: OwnerSectionProps) {
  const t = useT()
  const [picking, setPicking] = useState(false)
  const enabled = Boolean(value) && owners.length === 0
  const {loading} = useLoaded(value, () => getOwnerOptions('appointments').then(onOwners), {enabled})
  const title = t('schedule.filter.owner')
  const name = loading ? t('common.loading') : owners.find(({id}) => id === value)?.name || value
  return (
    <FilterSection title={title}>
      <TriggerRow label={title} text={name} placeholder={t('schedule.filter.all')} onPress={() => setPicking(true)} />
      <CustomerUserPickerSheet
        visible={picking}
        title={title}
        value={value ?? null}
        onChange={id => onChange(id ?? undefined)}
        onClose={() => setPicking(false)}
      />
    </FilterSection>
  )
}

function DaySection({title, value = '', onChange}: {title: string; value?: string; onChange: (day: string) => void}) {
  return (
    <FilterSection title={title}>
      <DvDateField label={title} value={value} onChange={onChange} />
    </FilterSection>
  )
}
