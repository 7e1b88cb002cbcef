import type {Translate} from '@/core/language/i18n'
import type {ConfirmOptions} from '@/design/sheets/confirmSheet'
import {actionQuestion, questionAbout} from '@/entity/cardActions/actionQuestion'
import {releaseCustomerToPublicSea, releasePrecheck} from '@/features/customers/publicSeaService'

interface Release {
  customerId: string
  customerName: string
  t: Translate
  /** Leads to the open opportunities; not on the customer's own page. */
  onGoHandle?: () => void
  onReleased: () => void
  onFailed: (error: unknown) => void
}

/** The question before a release. It warns of open opportunities, if the server tells of any. */
export async function buildReleaseConfirmPayload(release: Release): Promise<ConfirmOptions> {
  const {customerId, customerName: name, t, onGoHandle, onReleased, onFailed} = release
  const [precheck] = await releasePrecheck([customerId]).catch(() => [])
  const count = precheck?.openOpportunityCount ?? 0
  const question = {
    ...actionQuestion(t, 'customer', t('cardActions.actions.releaseToPublicSea'), name),
    body: questionAbout(name, t('customers.releaseConfirmBody')),
    onConfirm: () => releaseCustomerToPublicSea(customerId).then(onReleased, onFailed),
  }
  if (!(count > 0)) return question
  return {
    ...question,
    body: t('customers.releaseOpenOppSingle', {name, count}),
    confirmText: t('customers.releaseAnyway'),
    primaryAction: onGoHandle && {label: t('customers.releaseGoHandle'), onPress: onGoHandle},
  }
}
