import {Pressable, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {placeQuery, searchOnMap} from '@/entity/card/contactLinks'
import {CheckinMiniMap} from '@/maps/mini/CheckinMiniMap'
import {parseLocationBody} from './parseLocationBody'
import {useInk} from './useInk'

export function WaLocationCard({body, outbound}: {body?: string | null; outbound: boolean}) {
  const t = useT()
  const ink = useInk(outbound)
  const {name, address, point} = parseLocationBody(body)
  const query = placeQuery(address || name, {latitude: point?.lat, longitude: point?.lng})
  const title = name || address || t('waInbox.locationTitle')
  return (
    <Pressable
      role="button"
      aria-label={name && address ? `${name}, ${address}` : title}
      onPress={() => query && searchOnMap(query, address || title)}
      style={styles.card}
    >
      {point && <CheckinMiniMap {...point} />}
      <View style={styles.title}>
        <DvIcon name="location" size={16} color={ink.full.color} />
        <DvText weight="semibold" style={[styles.name, ink.full]}>
          {title}
        </DvText>
      </View>
      {Boolean(name && address) && (
        <DvText variant="caption" style={ink.dim}>
          {address}
        </DvText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: {width: 220, maxWidth: '100%', gap: tokens.spacing.xs},
  title: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.xs},
  name: {flexShrink: 1},
})
