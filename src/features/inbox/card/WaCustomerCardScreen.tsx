import {useLocalSearchParams} from 'expo-router'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {useOnFocus} from '@/design/pages/useOnFocus'
import {useLoaded} from '@/entity/loading/useLoaded'
import {createLeadFromWaConversation, getWaMatchCandidates, linkWaConversation} from '../whatsappService'
import {MatchCard} from './MatchCard'

export function WaCustomerCardScreen() {
  const t = useT()
  const {id} = useLocalSearchParams<{id: string}>()
  const {data: matches, loading, error, reload} = useLoaded(id, () => getWaMatchCandidates(id))
  // On its own page a lead may have become a customer.
  useOnFocus(reload, {skipFirst: true})
  return (
    <DvDetailPage
      title={t('waInbox.cardTitle')}
      loading={loading}
      loadingContent={<DvSpinner />}
      error={error ?? !matches}
      errorContent={
        <DvEmpty
          icon="cloud-offline-outline"
          title={t('waInbox.listError')}
          buttonText={t('waInbox.retrySend')}
          onButtonPress={reload}
        />
      }
    >
      {matches && (
        <MatchCard
          matches={matches}
          texts="waInbox"
          nothingFound={
            <DvText variant="caption" color="secondary">
              {t('waInbox.unknownContact')}
            </DvText>
          }
          link={target => linkWaConversation(id, target)}
          createLead={() => createLeadFromWaConversation(id)}
          onChanged={reload}
        />
      )}
    </DvDetailPage>
  )
}
