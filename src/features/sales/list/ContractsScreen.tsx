import {useCardFieldMenu} from '@/entity/cardFields/useCardFieldMenu'
import type {ContractRecord} from '@/features/sales/contractService'
import {ContractCard} from './DocumentCards'
import {DocumentListPage} from './DocumentListPage'

export function ContractsScreen() {
  const {fieldKeys, ...menu} = useCardFieldMenu('contracts')
  return (
    <DocumentListPage<ContractRecord>
      entity="contracts"
      menu={menu}
      renderCard={contract => <ContractCard data={contract} fieldKeys={fieldKeys} />}
    />
  )
}
