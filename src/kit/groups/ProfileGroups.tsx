/*
 * Shows the pieces of a customer's profile in one kit group: a tabbed record with an address and
 * contact strip as its header and two panes below. The panes and the tab list are built once at
 * module level and handed to RecordTabs as ready elements, so the component itself holds no state.
 * Press handlers do nothing, because only the look is on show here.
 */
import {View} from 'react-native'
import {DvText} from '@/design/content/DvText'
import {AddressRow} from '@/entity/contact/AddressRow'
import {ContactStrip} from '@/entity/contact/ContactStrip'
import {CustomerProfileGrid} from '@/entity/profile/CustomerProfileGrid'
import {DetailSectionCard} from '@/entity/profile/DetailSectionCard'
import {InfoBlock, InfoCard, InfoRow} from '@/entity/profile/InfoCard'
import {Section} from '@/entity/profile/Section'
import {TagsCard} from '@/entity/profile/TagsCard'
import {RecordTabs} from '@/entity/tabs/RecordTabs'
import {DetailAction} from '@/features/sales/page/DetailAction'
import {Group} from './Group'
import {samples} from '@/kit/samples'

const PHONE = '+971 50 123 4567'
/**
 * The sample texts serve as the property names, so they must differ from one another; two equal
 * texts would merge into one entry.
 */
const VALUES = {[samples.team]: samples.person, [samples.phone]: PHONE, [samples.remarks]: samples.note, [samples.won]: 3}
/**
 * Derived from VALUES so that each field's key finds its value: four entries give four text
 * fields.
 */
const FIELDS = Object.keys(VALUES).map(key => ({key, type: 'text' as const, label: {}}))

const DETAILS = (
  <Section title={samples.company}>
    <InfoCard>
      <InfoRow icon="person-outline" label={samples.team} value={samples.longCompany} />
      <InfoRow icon="mail-outline" label={samples.email} />
      <InfoBlock label={samples.remarks} parted>
        <DvText>{samples.sentence}</DvText>
      </InfoBlock>
    </InfoCard>
    <CustomerProfileGrid customer={VALUES} fields={FIELDS} />
    <TagsCard tags={[{id: samples.hot, color: '#D97706'}, {id: samples.waiting}]} />
  </Section>
)

const MORE = (
  <DetailSectionCard title={samples.remarks}>
    <DvText>{samples.sentence}</DvText>
    <DetailAction icon="call-outline" label={samples.phone} onPress={() => {}} />
  </DetailSectionCard>
)

/**
 * The first tab leaves out its count and the second gives 3, so both forms of the label can be
 * compared.
 */
const TABS = [
  {value: 'details', label: samples.mine, pane: DETAILS},
  {value: 'more', label: samples.team, count: 3, pane: MORE},
]

export function ProfileGroups() {
  return (
    <Group name="RecordTabs · ContactStrip · InfoCard · CustomerProfileGrid">
      <View style={{height: 660}}>
        <RecordTabs
          tabs={TABS}
          header={
            <>
              <AddressRow address={samples.place} onPress={() => {}} />
              <ContactStrip contact={{phone: PHONE, whatsapp: PHONE}} showContactDetails />
            </>
          }
        />
      </View>
    </Group>
  )
}
