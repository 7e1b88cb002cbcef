import {View} from 'react-native'
import {textIn} from '@/core/http/listIn'
import {dayOf} from '@/core/language/dateOnly'
import {useT} from '@/core/language/useT'
import {DvDateField} from '@/design/dates/DvDateField'
import {EchoInput} from '@/design/inputs/EchoInput'
import {NumberBox} from '@/design/inputs/NumberBox'
import {heldNumber, isNoNumber, numberOrNull, type HeldNumber} from '@/design/inputs/readNumber'
import {SheetField} from '@/design/inputs/SheetInput'
import {createContract, getContract, updateContract, type ContractInput, type ContractRecord} from '@/features/sales/contractService'
import {CONTRACT_STATUS} from '@/features/sales/status/documentStatus'
import {DocumentFormSheet} from './DocumentFormSheet'
import {StartStatusField} from './StartStatusField'
import {useDocumentForm, type DocumentEditorProps, type EditorKind} from './useDocumentForm'

const DAYS = ['signedAt', 'effectiveAt', 'expireAt'] as const

type ContractDraft = Record<'title' | (typeof DAYS)[number], string> & {totalAmount: HeldNumber}

const CONTRACT_EDITOR: EditorKind<ContractRecord, ContractDraft, ContractInput> = {
  entity: 'contracts',
  builtInKeys: new Set([
    ...['title', 'customerId', 'contractNo', 'totalAmount', ...DAYS, 'status', 'ownerId', 'remark', 'attachmentKeys'],
    ...['owner', 'quoteId', 'orderId', 'hasAttachments', 'createdAt', 'creator'],
  ]),
  statuses: [CONTRACT_STATUS.DRAFT, CONTRACT_STATUS.PENDING_SIGN],
  draftOf: contract => ({
    title: textIn(contract?.title),
    totalAmount: heldNumber(contract?.totalAmount),
    signedAt: dayOf(contract?.signedAt),
    effectiveAt: dayOf(contract?.effectiveAt),
    expireAt: dayOf(contract?.expireAt),
  }),
  conditionValues: ({title, totalAmount, signedAt, effectiveAt, expireAt}) => ({title, totalAmount, signedAt, effectiveAt, expireAt}),
  faultsOf: ({totalAmount}) => (isNoNumber(totalAmount) ? ['totalAmount'] : []),
  bodyOf: draft => ({
    title: draft.title.trim() || null,
    totalAmount: numberOrNull(draft.totalAmount),
    signedAt: draft.signedAt || null,
    effectiveAt: draft.effectiveAt || null,
    expireAt: draft.expireAt || null,
  }),
  get: getContract,
  create: createContract,
  update: updateContract,
}

/** Creates a contract, or edits the one of `contractId`. */
export function ContractEditSheet({contractId, ...props}: DocumentEditorProps & {contractId?: string | null}) {
  const t = useT()
  const form = useDocumentForm(CONTRACT_EDITOR, contractId, props)
  const {draft, change, marks, registerField} = form
  return (
    <DocumentFormSheet form={form}>
      <SheetField quiet label={t('contracts.field.title')}>
        <EchoInput placeholder={t('contracts.field.title')} value={draft.title} onChangeText={title => change({title})} />
      </SheetField>
      <StartStatusField form={form} />
      <View ref={registerField('totalAmount')}>
        <SheetField quiet label={t('contracts.field.totalAmount')}>
          <NumberBox
            accessibilityLabel={t('contracts.field.totalAmount')}
            keyboardType="decimal-pad"
            placeholder="0"
            value={draft.totalAmount}
            onChange={(number, text) => change({totalAmount: number ?? text})}
            errorText={marks.includes('totalAmount') ? t('opportunities.edit.amountInvalid') : undefined}
          />
        </SheetField>
      </View>
      {DAYS.map(key => (
        <SheetField key={key} quiet label={t(`contracts.field.${key}`)}>
          <DvDateField label={t(`contracts.field.${key}`)} value={draft[key]} onChange={day => change({[key]: day})} />
        </SheetField>
      ))}
    </DocumentFormSheet>
  )
}
