import {useCardFieldMenu} from '@/entity/cardFields/useCardFieldMenu'
import {listContracts} from '@/features/sales/contractService'
import {ContractCard} from './DocumentCards'
import {DocumentListPage} from './DocumentListPage'

export function ContractsScreen() {
  const {fieldKeys, ...menu} = useCardFieldMenu('contracts')
  return (
    <DocumentListPage
      entity="contracts"
      load={listContracts}
      menu={menu}
      renderCard={contract => <ContractCard data={contract} fieldKeys={fieldKeys} />}
    />
  )
}
