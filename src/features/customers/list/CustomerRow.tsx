import {useLanguage, useT} from '@/core/language/useT'
import type {CardActionProps} from '@/entity/cardActions/useCardActionMenu'
import type {FieldOption} from '@/entity/fields/fieldConfigService'
import {openCustomer} from '@/features/customers/actions/openCustomer'
import type {CustomerRecord} from '@/features/customers/customerService'
import {toCardData} from './customerCardData'
import {CustomerCardModern} from './CustomerCardModern'

/** Each stays the same while the list scrolls, grows or lies under a sheet: only then is the card left alone. */
interface CustomerRowProps {
  customer: CustomerRecord
  fieldKeys: string[]
  stages: FieldOption[]
  hideStage: boolean
  actions: CardActionProps
  /** Given to the card that shows that it can be swiped. */
  onHintShown?: () => void
}

export function CustomerRow({customer, fieldKeys, stages, hideStage, actions, onHintShown}: CustomerRowProps) {
  const t = useT()
  const language = useLanguage()
  return (
    <CustomerCardModern
      {...actions}
      data={toCardData(customer, t('customers.unnamed'), language)}
      fieldKeys={fieldKeys}
      statusOptions={stages}
      hideStatusTag={hideStage}
      onPress={openCustomer}
      triggerHint={onHintShown !== undefined}
      onHintShown={onHintShown}
    />
  )
}
