import {Pressable} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {MapCountry} from './countryGeo'

export function CountryButton({country, onPress}: {country: MapCountry; onPress: () => void}) {
  const t = useT()
  const styles = useStyles()
  const name = t(`map.country.${country}`)
  return (
    <Pressable
      role="button"
      aria-label={`${t('map.distribution.country')}: ${name}`}
      onPress={onPress}
      style={({pressed}) => [styles.button, pressed && styles.pressed]}
    >
      <DvIcon name="earth-outline" size={16} />
      <DvText variant="caption" weight="medium" color="primary">
        {name}
      </DvText>
      <DvIcon name="chevron-down" size={14} />
    </Pressable>
  )
}

const useStyles = themedStyles(colors => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.xs,
    paddingHorizontal: tokens.spacing.md,
    borderRadius: tokens.radius.pill,
    backgroundColor: colors.bgHover,
  },
  pressed: {opacity: 0.6},
}))
