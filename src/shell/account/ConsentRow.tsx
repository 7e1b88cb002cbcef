import {openBrowserAsync} from 'expo-web-browser'
import {Pressable, StyleSheet} from 'react-native'

import {useAction} from '@/core/useAction'
import {useT} from '@/core/useT'
import {DvIcon} from '@/design/DvIcon'
import {DvText} from '@/design/DvText'
import {tokens} from '@/design/tokens'
import {useColors} from '@/design/useColors'
import {getWebURL} from './getWebURL'

interface ConsentRowProps {
  accepted: boolean
  onToggle: () => void
}

export function ConsentRow({accepted, onToggle}: ConsentRowProps) {
  const t = useT()
  const {primary, textTertiary} = useColors()
  const [open] = useAction('auth.legalPages', (page: string) => openBrowserAsync(`${getWebURL()}/${page}`))
  const terms = t('auth.signup.termsOfService')
  const privacy = t('auth.signup.privacyPolicy')
  return (
    <Pressable
      onPress={onToggle}
      accessibilityRole="checkbox"
      accessibilityState={{checked: accepted}}
      // For a screen reader the row is one stop, and its links are out of reach.
      accessibilityActions={[
        {name: 'terms', label: terms},
        {name: 'privacy', label: privacy},
      ]}
      onAccessibilityAction={({nativeEvent}) => open(nativeEvent.actionName)}
      style={styles.row}
    >
      <DvIcon
        name={accepted ? 'checkbox' : 'square-outline'}
        size={22}
        color={accepted ? primary : textTertiary}
      />
      <DvText variant="caption" color="secondary" style={styles.text}>
        {t('auth.signup.acceptPrefix')}{' '}
        <DvText role="link" variant="caption" color="brand" onPress={() => open('terms')}>
          {terms}
        </DvText>{' '}
        {t('auth.signup.and')}{' '}
        <DvText role="link" variant="caption" color="brand" onPress={() => open('privacy')}>
          {privacy}
        </DvText>
      </DvText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm, minHeight: tokens.touchTarget.min},
  text: {flex: 1},
})
