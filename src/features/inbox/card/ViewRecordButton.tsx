import {router, type Href} from 'expo-router'
import {pathTo} from '@/core/http/path'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import type {CardTexts, MatchRow} from './readMatches'

export function ViewRecordButton({record: {type, id}, texts}: {record: MatchRow; texts: CardTexts}) {
  const t = useT()
  const page = pathTo(type === 'customer' ? '/customers' : '/leads', id)
  return (
    <DvButton onPress={() => page && router.navigate(page as Href)}>
      {t(type === 'customer' ? `${texts}.viewCustomer` : `${texts}.viewLead`)}
    </DvButton>
  )
}
