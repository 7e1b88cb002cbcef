import {StyleSheet, View} from 'react-native'
import {useLanguage, useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {toLocalizedTags, type TagRecord} from '@/entity/tags/tags'
import {InfoBlock, InfoCard} from './InfoCard'

/** All tags of a record; nothing without any. */
export function TagsCard({tags}: {tags: readonly TagRecord[]}) {
  const t = useT()
  const shown = toLocalizedTags(tags, useLanguage())
  const {bgHover, textSecondary} = useColors()
  if (shown.length === 0) return null
  return (
    <InfoCard>
      <InfoBlock label={t('customerDetail.tags')}>
        <View style={styles.tags}>
          {shown.map(({id, name, color}) => (
            <View key={id} style={[styles.tag, {backgroundColor: bgHover, borderColor: color ?? 'transparent'}]}>
              <DvText variant="caption" size="xs" weight="medium" numberOfLines={1} style={{color: color ?? textSecondary}}>
                {name}
              </DvText>
            </View>
          ))}
        </View>
      </InfoBlock>
    </InfoCard>
  )
}

const styles = StyleSheet.create({
  tags: {flexDirection: 'row', flexWrap: 'wrap', gap: 6},
  tag: {
    maxWidth: '100%',
    paddingHorizontal: tokens.spacing.sm,
    paddingVertical: 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: tokens.radius.sm,
  },
})
