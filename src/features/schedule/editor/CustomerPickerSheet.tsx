import {dotted} from '@/core/language/dotted'
import {inOnePiece} from '@/core/language/inOnePiece'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvSpinner} from '@/design/content/DvSpinner'
import {useColors} from '@/design/theme/useColors'
import {ServerPickSheet} from '@/entity/pickers/ServerPickSheet'
import {META_KEYS, pickMetadataField} from '@/features/customers/customerMetadata'
import {listCustomers, type CustomerRecord} from '@/features/customers/customerService'

interface CustomerPickerSheetProps {
  visible: boolean
  onPick: (customer: CustomerRecord) => void
  onClose: () => void
}

export const pickedCustomerName = ({metadata, customerNo}: CustomerRecord) =>
  pickMetadataField(metadata, META_KEYS.name) ?? customerNo ?? ''

const captionOf = ({metadata, customerNo}: CustomerRecord, language: string) =>
  dotted(language, customerNo, inOnePiece(pickMetadataField(metadata, META_KEYS.phone) ?? ''))

const findCustomers = async (keyword?: string) => (await listCustomers('assigned', {keyword, page: 1, pageSize: 30})).records

/** The customer of an appointment or a recording. */
export function CustomerPickerSheet(props: CustomerPickerSheetProps) {
  const t = useT()
  const language = useLanguage()
  const {textTertiary} = useColors()
  return (
    <ServerPickSheet
      {...props}
      title={t('voice.confirm.pickerTitle')}
      placeholder={t('voice.confirm.pickerSearchPlaceholder')}
      emptyText={t('voice.confirm.pickerEmpty')}
      find={findCustomers}
      pauseFirst
      whileLoading={<DvSpinner />}
      look="filled"
      keyOf={({id}) => id}
      rowOf={customer => ({
        label: pickedCustomerName(customer),
        detail: captionOf(customer, language),
        leading: <DvIcon name="person-circle-outline" size={28} color={textTertiary} />,
      })}
    />
  )
}
