/*
 * Opens the pickers, filters and metadata inputs on stages of their own, with sample answers in
 * place of a server. Each stage installs a transport that answers by a word in the address and
 * signs in a sample user. Picked holds the open state and value for a single sheet, while the
 * filters and the inputs have stages with their own layout. The resulting record is merged into
 * the full list of stages, so its keys become page names.
 */
import {useEffect, useState, type ReactNode} from 'react'
import {ScrollView, View} from 'react-native'
import {setTransport} from '@/core/http/httpTransport'
import {useAuthStore} from '@/core/identity/authStore'
import {translate} from '@/core/language/i18n'
import {TriggerRow} from '@/design/inputs/TriggerRow'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {RegionValue} from '@/entity/fields/regionValue'
import {OwnerFilter} from '@/entity/filters/OwnerFilter'
import {RegionFilter} from '@/entity/filters/RegionFilter'
import {CustomerCountryPickerSheet, type CountryValue} from '@/entity/pickers/CustomerCountryPickerSheet'
import {CustomerOptionSheet} from '@/entity/pickers/CustomerOptionSheet'
import {CustomerRegionPickerSheet} from '@/entity/pickers/CustomerRegionPickerSheet'
import {CustomerUserPickerSheet} from '@/entity/pickers/CustomerUserPickerSheet'
import {FollowupMemberSheet, type MemberEntry} from '@/entity/pickers/FollowupMemberSheet'
import {ServerPickSheet} from '@/entity/pickers/ServerPickSheet'
import type {RegionPath} from '@/entity/regionPath'
import {FieldInputs} from './FieldInputs'
import {samples} from '@/kit/samples'

/**
 * Without an Arabic text the English one is used for both languages.
 */
const option = (value: string, en: string, ar = en) => ({value, label: {en, ar}})

/**
 * The index becomes the value: '0' is open, '1' waiting, '2' won and '3' lost. The stages below
 * refer to these strings, so a change of order changes what they preselect.
 */
const OPTIONS = [samples.open, samples.waiting, samples.won, samples.lost].map((text, at) => option(String(at), text))

/** The kit has no server: these are its answers, by a word of the address. */
const ANSWERS = {
  users: [samples.person, 'Priya Nair', 'فاطمة الزعابي', '陈伟'].map((name, at) => ({id: `u${at}`, name})),
  countries: [
    {...option('OM', 'Oman', 'عُمان'), phoneCode: '+968'},
    {...option('AE', 'United Arab Emirates', 'الإمارات'), phoneCode: '+971'},
    {...option('VN', 'Vietnam', 'فيتنام'), phoneCode: '+84'},
  ],
  provinces: [option('dubai', 'Dubai', 'دبي'), {...option('ajman', 'Ajman', 'عجمان'), hasCities: false}],
  cities: [option('deira', 'Deira', 'ديرة'), option('jumeirah', 'Jumeirah', 'جميرا')],
}

function useSampleAnswers() {
  // Runs once per mount and undoes nothing on unmount. The transport is set before the user, so
  // whatever reacts to the sign-in already finds the sample answers.
  useEffect(() => {
    // The first word of ANSWERS contained in the address wins, so the order counts if an address
    // holds two of them. An address with "provinces" gets the two provinces. With no match data is
    // undefined, which JSON leaves out, and the body is {}.
    setTransport(async ({url}) => Response.json({data: Object.entries(ANSWERS).find(([word]) => url.includes(word))?.[1]}))
    useAuthStore.setState({user: {id: 'kit', tenantId: 'kit', name: samples.person, email: ''}, isAuthenticated: true})
  }, [])
}

interface PickerProps<Value> {
  visible: boolean
  title: string
  value: Value
  onClose: () => void
  onChange: (value: Value) => void
}

/** A picker, open at first, over a field that shows what it gave and opens it again. */
function Picked<Value>({start, children}: {start: Value; children: (picker: PickerProps<Value>) => ReactNode}) {
  // Open from the start, so the sheet shows without a press. onChange only stores the value;
  // closing is a separate call to onClose.
  const [visible, setVisible] = useState(true)
  const [value, onChange] = useState(start)
  const styles = useStyles()
  useSampleAnswers()
  return (
    <View style={styles.page}>
      <TriggerRow text={JSON.stringify(value)} placeholder="" onPress={() => setVisible(true)} />
      {children({visible, title: samples.company, value, onChange, onClose: () => setVisible(false)})}
    </View>
  )
}

function Filters() {
  // One path goes down to a city and the other stops at the country. Their codes are those in
  // ANSWERS.
  const [regions, setRegions] = useState<RegionPath[]>([['AE', 'dubai', 'deira'], ['VN']])
  // 'u0' is the id of the first sample user. Both owner filters share this state, so a choice in
  // one shows in the other.
  const [owner, setOwner] = useState<string | undefined>('u0')
  const styles = useStyles()
  useSampleAnswers()
  const signedIn = useAuthStore(state => state.isAuthenticated)
  // While the store is signed out, the filters wait. The effect above then sets the transport and
  // signs in, which renders this again and mounts them with the answers in place. The hooks must
  // stay above this return so that their order never changes.
  if (!signedIn) return null
  return (
    <View style={styles.page}>
      <RegionFilter value={regions} onChange={setRegions} />
      <OwnerFilter value={owner} onChange={setOwner} />
      <OwnerFilter variant="icon" value={owner} onChange={setOwner} />
    </View>
  )
}

/**
 * Scrolls, as the list of fields can be taller than the window.
 */
function Inputs() {
  const styles = useStyles()
  useSampleAnswers()
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <FieldInputs options={OPTIONS} />
    </ScrollView>
  )
}

/**
 * Each value is rendered as a component, and its key is the name in the address.
 */
export const pickerStages: Record<string, () => ReactNode> = {
  // Starts on '1', waiting, with '3', lost, disabled. The multi version starts with '0' and '2'
  // and takes an array.
  CustomerOptionSheet: () => (
    <Picked<string | null> start="1">
      {picker => <CustomerOptionSheet {...picker} options={OPTIONS} disabledValues={['3']} />}
    </Picked>
  ),
  'CustomerOptionSheet-multi': () => (
    <Picked<string[] | null> start={['0', '2']}>{picker => <CustomerOptionSheet {...picker} multi options={OPTIONS} />}</Picked>
  ),
  // The value carries a code with an empty label, so it holds no country name itself.
  CustomerCountryPickerSheet: () => (
    <Picked<CountryValue | null> start={{country: 'AE', countryLabel: {}}}>
      {picker => <CustomerCountryPickerSheet {...picker} />}
    </Picked>
  ),
  CustomerRegionPickerSheet: () => (
    <Picked<RegionValue | null> start={null}>{picker => <CustomerRegionPickerSheet {...picker} />}</Picked>
  ),
  // The title after the spread replaces the one Picked gives.
  CustomerUserPickerSheet: () => (
    <Picked<string | null> start="u1">
      {picker => <CustomerUserPickerSheet {...picker} title={translate('customers.selectUser')} />}
    </Picked>
  ),
  // The second member has a name but no userId, so both kinds of entry are shown.
  FollowupMemberSheet: () => (
    <Picked<MemberEntry[]> start={[{userId: 'u1', name: 'Priya Nair'}, {name: 'Mr Saleh'}]}>
      {picker => <FollowupMemberSheet {...picker} />}
    </Picked>
  ),
  // The search runs over the sample users and not through the transport. A missing or empty
  // keyword matches everyone, since every string includes ''; otherwise the match is
  // case-sensitive. Picking stores the name, which the field behind then shows.
  ServerPickSheet: () => (
    <Picked<string | null> start={null}>
      {picker => (
        <ServerPickSheet
          {...picker}
          placeholder={translate('customerTransfer.searchPlaceholder')}
          find={async (keyword = '') => ANSWERS.users.filter(({name}) => name.includes(keyword))}
          keyOf={({id}) => id}
          rowOf={({name}) => ({label: name})}
          onPick={({name}) => picker.onChange(name)}
        />
      )}
    </Picked>
  ),
  'RegionFilter-OwnerFilter': () => <Filters />,
  MetadataFieldInput: () => <Inputs />,
}

/**
 * flexGrow lets the page colour fill the window when the content is short, and still lets the
 * content grow past it in a ScrollView.
 */
const useStyles = themedStyles(colors => ({
  page: {flexGrow: 1, gap: tokens.spacing.base, padding: tokens.spacing.base, backgroundColor: colors.bgPage},
}))
