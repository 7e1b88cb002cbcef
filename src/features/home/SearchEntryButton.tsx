import {router} from 'expo-router'
import {trackEvent} from '@/core/feedback/eventRing'
import {useT} from '@/core/language/useT'
import {GreetingButton} from './GreetingButton'

function openSearch() {
  trackEvent('home.search.click')
  router.navigate('/search')
}

export function SearchEntryButton() {
  const t = useT()
  return <GreetingButton icon="search" label={t('search.title')} onPress={openSearch} />
}
