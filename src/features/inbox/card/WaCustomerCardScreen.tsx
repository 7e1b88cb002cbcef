import {useLocalSearchParams} from 'expo-router'
import {useT} from '@/core/language/useT'
import {useLoaded} from '@/entity/loading/useLoaded'
import {createLeadFromWaConversation, getWaMatchCandidates, linkWaConversation} from '@/features/inbox/whatsappService'
import {CardPage} from './CardPage'
import {MatchCard} from './MatchCard'

export function WaCustomerCardScreen() {
  const t = useT()
  const {id} = useLocalSearchParams<{id: string}>()
  const loaded = useLoaded(id, options => getWaMatchCandidates(id, options))
  return (
    <CardPage loaded={loaded} title="waInbox.cardTitle" loadError="waInbox.listError" retry="waInbox.retrySend">
      {matches => (
        <MatchCard
          matches={matches}
          texts="waInbox"
          nothingFound={[t('waInbox.unknownContact')]}
          link={target => linkWaConversation(id, target)}
          createLead={() => createLeadFromWaConversation(id)}
          onChanged={loaded.reload}
        />
      )}
    </CardPage>
  )
}
