import {messageOf} from '@/core/feedback/messageOf'
import type {CallOptions} from '@/core/http/apiClient'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useDispatchPermissions} from '@/core/identity/useDispatchPermissions'
import {useT} from '@/core/language/useT'
import {AddressRow} from '@/entity/contact/AddressRow'
import {ContactStrip} from '@/entity/contact/ContactStrip'
import type {ContactInfo} from '@/entity/contact/useContactActions'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {useLoaded} from '@/entity/loading/useLoaded'
import {RecordTabs, type RecordTab} from '@/entity/tabs/RecordTabs'
import {getCustomerSummary} from '@/features/customers/customerRelatedService'
import {useHistoryTabs, type HistoryProps} from '@/features/followups/timeline/useHistoryTabs'
import {useOnHistoryChange} from '@/features/followups/timeline/useOnHistoryChange'
import {CustomerDetailsPane, type CustomerDetailsPaneProps} from './CustomerDetailsPane'
import {CustomerRelatedList} from './CustomerRelatedList'
import {CustomerStatusHeader} from './CustomerStatusHeader'
import type {ListedKind} from './relatedKinds'

export interface CustomerDetailBodyProps extends Omit<CustomerDetailsPaneProps, 'historyKey'>, HistoryProps {
  statusOptions: readonly FieldOption[]
  contact: ContactInfo
  onOpenMap: () => void
  onCheckin?: () => void
  checkinBusy?: boolean
  /** With each one the counts and the tab of the appointments load again. */
  appointmentsAdded?: number
}

/** All of a customer's page that scrolls. */
export function CustomerDetailBody(props: CustomerDetailBodyProps) {
  const {statusOptions, contact, onOpenMap, onCheckin, checkinBusy, followupRefreshKey, appointmentsAdded, ...details} = props
  const {customer, company} = details
  const t = useT()
  const role = useAuthStore(state => state.user?.role)
  const {canViewDispatches, providerId} = useDispatchPermissions()
  const counts = useLoaded([customer.id, appointmentsAdded], options => loadTabCounts(customer.id, options))
  useOnHistoryChange(followupRefreshKey, counts.refreshQuietly)
  useOnFocus(counts.refreshQuietly, {skipFirst: true})
  const summary = counts.data

  const related = (kind: ListedKind, refreshKey?: number): RecordTab => ({
    value: kind,
    label: t(`detailTabs.${kind}`),
    count: summary?.[`${kind}Count`],
    pane: <CustomerRelatedList key={refreshKey} kind={kind} customerId={customer.id} providerId={providerId} />,
  })
  const history = useHistoryTabs('customers', customer, props, summary?.followupsCount)
  const tabs = [
    {value: 'details', label: t('detailTabs.details'), pane: <CustomerDetailsPane {...details} historyKey={followupRefreshKey} />},
    history.followups,
    canViewDispatches && related('dispatches'),
    userHasPermission(role, 'opportunities', 'read') && related('opportunities'),
    userHasPermission(role, 'quotes', 'read') && related('quotes'),
    userHasPermission(role, 'orders', 'read') && related('orders'),
    userHasPermission(role, 'contracts', 'read') && related('contracts'),
    Boolean(company) && related('contacts'),
    userHasPermission(role, 'tasks', 'read') && related('appointments', appointmentsAdded),
    related('payments'),
    userHasPermission(role, 'revisits', 'read') && related('revisits'),
    history.activity,
  ]

  return (
    <RecordTabs
      key={customer.id}
      tabs={tabs.filter(tab => tab !== false)}
      header={
        <>
          <CustomerStatusHeader customer={customer} statusOptions={statusOptions} />
          {contact.address ? <AddressRow address={contact.address} onPress={onOpenMap} /> : null}
          <ContactStrip contact={contact} showContactDetails showMap={false} {...{onCheckin, checkinBusy}} />
        </>
      }
    />
  )
}

/** The tabs work without their counts. */
const loadTabCounts = (customerId: string, options?: CallOptions) =>
  getCustomerSummary(customerId, options).catch(error => {
    const context = {action: 'loadCustomerTabCounts', customerId, error: messageOf(error)}
    console.warn('[CustomerDetailBody] load tab counts failed', context)
    throw error
  })
