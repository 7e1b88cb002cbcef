import {useLocalSearchParams} from 'expo-router'
import {useT} from '@/core/language/useT'
import {useLoaded} from '@/entity/loading/useLoaded'
import {createLeadFromSocialConversation, getSocialMatchCandidates, linkSocialConversation} from '@/features/inbox/socialService'
import {CardPage} from './CardPage'
import {MatchCard} from './MatchCard'

export function SocialCustomerCardScreen() {
  const t = useT()
  const {id} = useLocalSearchParams<{id: string}>()
  const loaded = useLoaded(id, options => getSocialMatchCandidates(id, options))
  const {phones = [], emails = []} = loaded.data?.identifiers ?? {}
  const found = [...phones, ...emails]
  return (
    <CardPage loaded={loaded} title="inbox.cardTitle" loadError="inbox.listError" retry="inbox.retrySend">
      {matches => (
        <MatchCard
          matches={matches}
          texts="inbox"
          nothingFound={found.length > 0 ? [t('inbox.identifiersFound'), ...found] : [t('inbox.unknownContact')]}
          link={target => linkSocialConversation(id, target)}
          createLead={() => createLeadFromSocialConversation(id)}
          onChanged={loaded.reload}
        />
      )}
    </CardPage>
  )
}
