import {isText} from '@/core/http/listIn'
import {inOnePiece} from '@/core/language/inOnePiece'
import {useT} from '@/core/language/useT'
import {MirroredIcon} from '@/design/content/MirroredIcon'
import {useColors} from '@/design/theme/useColors'
import {ServerPickSheet} from '@/entity/pickers/ServerPickSheet'
import {listCustomers, type CustomerRecord} from '@/features/customers/customerService'

export interface CustomerChoice {
  id: string
  name: string
}

interface OpportunityCustomerPickerSheetProps {
  visible: boolean
  onClose: () => void
  onSelect: (customer: CustomerChoice) => void
}

const findCustomers = async (keyword?: string) => (await listCustomers('assigned', {keyword, pageSize: 20})).records

const textIn = ({metadata}: CustomerRecord, key: string) => (isText(metadata?.[key]) ? metadata[key] : '')

/** The customer of a new opportunity or sales document. */
export function OpportunityCustomerPickerSheet({onSelect, ...sheet}: OpportunityCustomerPickerSheetProps) {
  const t = useT()
  const {textTertiary} = useColors()
  const nameOf = (customer: CustomerRecord) => textIn(customer, 'name') || t('customers.unnamed')
  return (
    <ServerPickSheet
      {...sheet}
      title={t('opportunities.customerPicker.title')}
      maxHeight="90%"
      placeholder={t('opportunities.customerPicker.searchPlaceholder')}
      emptyText={t('opportunities.customerPicker.noMatch')}
      find={findCustomers}
      pauseMs={350}
      look="filled"
      keyOf={({id}) => id}
      rowOf={customer => ({
        label: nameOf(customer),
        detail: inOnePiece(textIn(customer, 'phone')),
        trailing: <MirroredIcon name="chevron-forward" size={16} color={textTertiary} />,
      })}
      onPick={customer => onSelect({id: customer.id, name: nameOf(customer)})}
    />
  )
}
