import {useState} from 'react'
import {DvIconButton} from '@/design/controls/DvIconButton'
import {DvInput, type DvInputProps} from '@/design/inputs/DvInput'
import {DvListSearchBar} from '@/design/lists/DvListSearchBar'
import {DvPlainInput, type DvPlainInputProps} from '@/design/inputs/DvPlainInput'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {useT} from '@/core/language/useT'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const nothing = () => undefined

export function FieldGroups() {
  const t = useT()
  return (
    <>
      <Group name="DvInput">
        <Outlined placeholder={samples.phone} />
        <Outlined start="501234567" helperText={samples.visible} />
        <Outlined label={samples.phone} start="501234567" />
        <Outlined label={samples.phone} />
        <Outlined start="50 12" errorText={samples.mustBeNumber} />
        <Outlined placeholder={samples.remarksHint} multiline numberOfLines={3} />
        <Outlined start={samples.sentence} multiline numberOfLines={3} />
        <Outlined start="501234567" disabled />
      </Group>
      <Group name="TriggerRow">
        <TriggerRow placeholder={t('customers.selectUser')} onPress={nothing} />
        <TriggerRow text={samples.longCompany} placeholder="" onPress={nothing} onClear={nothing} />
        <TriggerRow placeholder={t('customers.selectUser')} errorText={t('common.required')} onPress={nothing} />
        <TriggerRow text={samples.company} placeholder="" disabled onPress={nothing} />
      </Group>
      <Group name="DvPlainInput">
        <Plain label={samples.email} icon="email-outline" placeholder="name@company.com" />
        <Plain label={samples.email} icon="email-outline" start="layla@orvix.demo" />
        <Plain
          label={samples.password}
          icon="lock-outline"
          start="secret"
          secureTextEntry
          trailing={<DvIconButton icon="eye-outline" label={t('auth.togglePassword')} size={20} />}
        />
        <Plain label={samples.phone} start="50 12" errorText={samples.mustBeNumber} />
        <Plain label={samples.person} start={samples.company} editable={false} />
      </Group>
      <Group name="DvListSearchBar">
        <Search count={0} />
        <Search start={samples.company} count={12} onCreate={nothing} onOpenMore={nothing} />
      </Group>
    </>
  )
}

function Outlined({start = '', ...rest}: Partial<DvInputProps> & {start?: string}) {
  const [value, setValue] = useState(start)
  return <DvInput {...rest} value={value} onChangeText={setValue} />
}

function Plain({start = '', ...rest}: DvPlainInputProps & {start?: string}) {
  const [value, setValue] = useState(start)
  return <DvPlainInput {...rest} value={value} onChangeText={setValue} />
}

interface SearchProps {
  start?: string
  count: number
  onCreate?: () => void
  onOpenMore?: () => void
}

function Search({start = '', count, ...rest}: SearchProps) {
  const t = useT()
  const [search, setSearch] = useState(start)
  return (
    <DvListSearchBar
      {...rest}
      search={search}
      onSearchChange={setSearch}
      placeholder={t('common.searchPlaceholder')}
      activeFilterCount={count}
      onOpenFilter={nothing}
    />
  )
}
