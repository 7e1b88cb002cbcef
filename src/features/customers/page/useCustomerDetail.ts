import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useAuthStore} from '@/core/identity/authStore'
import {userHasPermission} from '@/core/identity/permissions'
import {useT} from '@/core/language/useT'
import {showConfirm, showConfirmNext} from '@/design/sheets/confirmSheet'
import {useHiddenAssistant} from '@/entity/ai/useHiddenAssistant'
import {placeQuery, searchOnMap, showOnMap} from '@/entity/card/contactLinks'
import {actionDone, actionFailed} from '@/entity/cardActions/actionQuestion'
import {getFieldConfig} from '@/entity/fields/fieldConfigService'
import {useLoaded} from '@/entity/loading/useLoaded'
import {useRecordDeletion} from '@/entity/page/useRecordDeletion'
import {useReloadAfterHandOver} from '@/entity/page/useReloadAfterHandOver'
import {useWayOn} from '@/entity/page/useWayOn'
import {buildReleaseConfirmPayload} from '@/features/customers/actions/buildReleaseConfirmPayload'
import {shareCustomerInfo} from '@/features/customers/actions/shareCustomerInfo'
import {deleteCustomer, getCustomer} from '@/features/customers/customerService'
import {claimPublicSeaCustomer} from '@/features/customers/publicSeaService'
import {customerFacts} from './customerFacts'

export type CustomerDetail = ReturnType<typeof useCustomerDetail>

const readCustomer: typeof getCustomer = (id, options) =>
  getCustomer(id, options).then(customer => (customer?.id ? customer : null))

/** One customer with the workspace's fields, and what can be done with it without a sheet. */
export function useCustomerDetail(id: string) {
  const t = useT()
  const wayOn = useWayOn()
  const {data: allFields = []} = useLoaded('customers', options => getFieldConfig('customers', options))
  const record = useLoaded(id, options => readCustomer(id, options), {entity: 'customers'})
  const mayCreateOpportunity = useAuthStore(state => userHasPermission(state.user?.role, 'opportunities', 'create'))
  useHiddenAssistant()

  const customer = record.data
  const facts = customerFacts(customer, t('customers.unnamed'))
  const {name, company, contact} = facts
  const load = () => void record.reload()
  const onHandedOver = useReloadAfterHandOver('customers', id, record, readCustomer)

  const [claim, claiming] = useAction('customerDetail.action.claim', async () => {
    const claimed = await claimPublicSeaCustomer(id)
    if (claimed) record.replace(shown => ({...shown, ...claimed, id}))
    else load()
    showToast({message: t('customers.claimSuccess'), kind: 'success'})
  })

  const onClaim = () =>
    showConfirm({
      title: t('customers.claimConfirmTitle'),
      body: t('customers.claimConfirmBody'),
      confirmText: t('customers.claim'),
      onConfirm: claim,
    })

  const [onRelease] = useAction('customerDetail.action.release', async () => {
    const question = await buildReleaseConfirmPayload({
      customerId: id,
      customerName: name,
      t,
      onReleased: actionDone(onHandedOver),
      onFailed: actionFailed('customerDetail.action.release'),
    })
    wayOn(() => showConfirmNext(question))
  })

  const [onConfirmDelete, deleting] = useRecordDeletion('customers', id, deleteCustomer, {
    title: t('customerMore.deleteConfirmTitle'),
    body: t('customerMore.deleteConfirmBody'),
    confirmText: t('customerMore.delete'),
    success: t('customerMore.deleteSuccess'),
  })

  const [onShare] = useAction('customerDetail.action.share', () => shareCustomerInfo({id, name, company}, t))

  const onOpenMap = () => {
    if (contact.address) void searchOnMap(placeQuery(contact.address, {...customer}), contact.address)
    else if (customer?.latitude && customer.longitude) void showOnMap(customer.latitude, customer.longitude, name)
    else showToast({message: t('contact.noAddress'), kind: 'info'})
  }

  return {
    ...facts,
    record,
    load,
    onHandedOver,
    allFields,
    profileFields: allFields.filter(field => field.showInProfile === true),
    statusOptions: allFields.find(field => field.key === 'status')?.options ?? [],
    mayCreateOpportunity,
    claiming,
    deleting,
    onClaim,
    onRelease,
    onConfirmDelete,
    onShare,
    onOpenMap,
  }
}
