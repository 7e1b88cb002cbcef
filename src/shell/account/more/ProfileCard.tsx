import {useState} from 'react'
import {router} from 'expo-router'
import {Pressable, StyleSheet, View} from 'react-native'
import {useAuthStore} from '@/core/identity/authStore'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvChip} from '@/design/controls/DvChip'
import {DvHero} from '@/design/content/DvHero'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {initialsOf} from '@/shell/account/profile/initialsOf'
import {roleLabelOf} from '@/shell/account/profile/roleLabelOf'

const openProfile = () => router.navigate('/profile')

/** Who is signed in, and where; opens the profile. With `onSwitch` it offers the other workspaces. */
export function ProfileCard({onSwitch}: {onSwitch?: () => void}) {
  const t = useT()
  const {infoBg, bgActive, textTertiary} = useColors()
  const language = useLanguage()
  const user = useAuthStore(state => state.user)
  const [pressed, setPressed] = useState(false)
  const name = user?.name || user?.email || ''
  const caption = dotted(language, roleLabelOf(user?.role, language) ?? t('more.noRole'), user?.tenant?.name || t('more.noTenant'))
  return (
    <DvHero variant="solid" shadow="md">
      {/* Beside the chip, not round it: a button inside a button is out of reach for a screen reader. */}
      <Pressable
        onPress={openProfile}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
        accessibilityRole="button"
        accessibilityLabel={`${name}, ${caption}`}
        android_ripple={{color: bgActive}}
        style={StyleSheet.absoluteFill}
      />
      <View style={[styles.row, pressed && styles.pressed]}>
        <View aria-hidden style={[styles.avatar, {backgroundColor: infoBg}]}>
          <DvText size="2xl" weight="bold" color="brand">
            {initialsOf(user?.name, user?.email)}
          </DvText>
        </View>
        <View style={styles.names}>
          <View aria-hidden style={styles.untouched}>
            <DvText weight="bold" color="title" numberOfLines={1}>
              {name}
            </DvText>
            <DvText variant="caption" color="secondary" numberOfLines={1}>
              {caption}
            </DvText>
          </View>
          {onSwitch && (
            <DvChip selected size="sm" icon="business-outline" label={t('companySwitch.entry')} onPress={onSwitch} />
          )}
        </View>
        <View style={styles.untouched}>
          <DvIcon name="chevron-forward" size={20} color={textTertiary} />
        </View>
      </View>
    </DvHero>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.md,
    padding: tokens.spacing.base,
    pointerEvents: 'box-none',
  },
  pressed: {opacity: 0.7},
  avatar: {
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  names: {flex: 1, gap: 6, pointerEvents: 'box-none'},
  untouched: {pointerEvents: 'none'},
})
