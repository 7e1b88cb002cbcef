import {router, type Href} from 'expo-router'
import {ActivityIndicator, Pressable, SectionList, StyleSheet, View} from 'react-native'
import {useSafeAreaInsets} from 'react-native-safe-area-context'
import {useRTL} from '@/core/language/useRTL'
import {useT} from '@/core/language/useT'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {LIST_PERF_DEFAULTS} from '@/design/lists/listPerfDefaults'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {resolveNotificationRoute} from '@/shell/links/resolveNotificationRoute'
import type {GlobalSearchItem} from './searchService'
import type {GlobalSearch} from './useGlobalSearch'

const GROUPS = ['customers', 'leads', 'opportunities', 'orders'] as const

interface SearchHitsProps extends Pick<GlobalSearch, 'phase' | 'result'> {
  onRetry: () => void
}

/** What is below the search field: hits, or why there are none. */
export function SearchHits({phase, result, onRetry}: SearchHitsProps) {
  const t = useT()
  const {primary} = useColors()
  const {bottom} = useSafeAreaInsets()
  const sections = GROUPS.map(group => ({title: t(`search.groups.${group}`), data: result[group]})).filter(
    ({data}) => data.length > 0,
  )

  if (phase === 'idle') return <DvEmpty icon="search-outline" title={t('search.hint')} />
  if (phase === 'error') {
    return (
      <DvEmpty
        icon="cloud-offline-outline"
        title={t('search.error')}
        buttonText={t('common.retry')}
        onButtonPress={onRetry}
      />
    )
  }
  if (sections.length === 0) {
    return phase === 'loading' ? (
      <ActivityIndicator color={primary} style={styles.spinner} />
    ) : (
      <DvEmpty icon="search-outline" title={t('search.empty')} />
    )
  }
  return (
    <SectionList
      {...LIST_PERF_DEFAULTS}
      sections={sections}
      keyExtractor={({type, id}) => `${type}-${id}`}
      renderSectionHeader={({section}) => (
        <DvText role="heading" variant="caption" weight="semibold" color="tertiary" style={styles.group}>
          {section.title}
        </DvText>
      )}
      renderItem={({item}) => <SearchHit hit={item} />}
      stickySectionHeadersEnabled={false}
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      contentContainerStyle={{paddingBottom: bottom + tokens.spacing.base}}
    />
  )
}

function SearchHit({hit}: {hit: GlobalSearchItem}) {
  const {flex} = useRTL()
  const {bgCard, bgHover, divider, textTertiary} = useColors()

  function open() {
    const route = resolveNotificationRoute(hit.type, hit.id)
    if (route) router.navigate(route as Href)
  }
  return (
    <Pressable
      onPress={open}
      accessibilityRole="button"
      android_ripple={{color: bgHover}}
      style={({pressed}) => [
        styles.hit,
        {flexDirection: flex, backgroundColor: pressed ? bgHover : bgCard, borderBottomColor: divider},
      ]}
    >
      <View style={styles.texts}>
        <DvText weight="medium" numberOfLines={1}>
          {hit.title}
        </DvText>
        {Boolean(hit.subTitle) && (
          <DvText variant="caption" color="secondary" numberOfLines={1}>
            {hit.subTitle}
          </DvText>
        )}
      </View>
      <DvIcon name="chevron-forward" size={18} color={textTertiary} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  spinner: {marginTop: tokens.spacing['2xl']},
  group: {paddingHorizontal: tokens.spacing.base, paddingTop: tokens.spacing.base, paddingBottom: tokens.spacing.sm},
  hit: {
    alignItems: 'center',
    gap: tokens.spacing.sm,
    minHeight: 56,
    paddingHorizontal: tokens.spacing.base,
    paddingVertical: tokens.spacing.sm,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  texts: {flex: 1, minWidth: 0},
})
