import {useState} from 'react'
import {useT} from '@/core/language/useT'
import type {DateRangeValue} from '@/design/dates/dateRange'
import {DateRangeFilter} from '@/design/dates/DateRangeFilter'
import {DateTimePickerSheet, type DateTimePickerSheetProps} from '@/design/dates/DateTimePickerSheet'
import {DvDateField, type DvDateFieldProps} from '@/design/dates/DvDateField'
import {Group} from './Group'

export function DateGroups() {
  const t = useT()
  return (
    <>
      <Group name="DvDateField">
        <Day value="" />
        <Day value="2027-03-31" clearable={false} />
        <Day value="" error={t('common.required')} />
        <Day value="2027-03-31" disabled />
      </Group>
      <Group name="DateTimePickerSheet">
        <When value="" error={t('common.required')} />
        <When value="2027-03-31 14:30" />
        <When value="" mode="datetime" />
        <When value="2027-03-31T14:30" mode="datetime" />
      </Group>
      <Group name="DateRangeFilter">
        <Span start={null} />
        <Span start={{preset: 'thisWeek'}} />
      </Group>
    </>
  )
}

function Day(props: Omit<DvDateFieldProps, 'onChange'>) {
  const [value, setValue] = useState(props.value)
  return <DvDateField {...props} value={value} onChange={setValue} />
}

function When(props: Omit<DateTimePickerSheetProps, 'onChange'>) {
  const [value, setValue] = useState(props.value)
  return <DateTimePickerSheet {...props} value={value} onChange={setValue} />
}

function Span({start}: {start: DateRangeValue | null}) {
  const [value, setValue] = useState(start)
  return <DateRangeFilter value={value} onChange={setValue} />
}
