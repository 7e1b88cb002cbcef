import {Pressable, StyleSheet, View} from 'react-native'

import {useAction} from '@/core/feedback/useAction'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {openInBrowser} from '@/platform/browser'
import {getWebURL} from './getWebURL'

interface ConsentRowProps {
  accepted: boolean
  onToggle: () => void
}

export function ConsentRow({accepted, onToggle}: ConsentRowProps) {
  const t = useT()
  const {primary, textTertiary} = useColors()
  const [open] = useAction('auth.legalPages', (page: string) => openInBrowser(`${getWebURL()}/${page}`))
  const terms = t('auth.signup.termsOfService')
  const privacy = t('auth.signup.privacyPolicy')
  return (
    <View style={styles.row}>
      <Pressable
        onPress={onToggle}
        accessibilityRole="checkbox"
        aria-checked={accepted}
        accessibilityLabel={[t('auth.signup.acceptPrefix'), terms, t('auth.signup.and'), privacy].join(' ')}
        style={styles.box}
      >
        <DvIcon name={accepted ? 'checkbox' : 'square-outline'} size={22} color={accepted ? primary : textTertiary} />
      </Pressable>
      {/* Beside the box, not in it: a link inside a checkbox is out of reach for a screen reader. */}
      <DvText variant="caption" color="secondary" onPress={onToggle} style={styles.text}>
        {t('auth.signup.acceptPrefix')}{' '}
        <DvText role="link" variant="caption" color="brand" onPress={() => open('terms')}>
          {terms}
        </DvText>{' '}
        {t('auth.signup.and')}{' '}
        <DvText role="link" variant="caption" color="brand" onPress={() => open('privacy')}>
          {privacy}
        </DvText>
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', minHeight: tokens.touchTarget.min},
  // The icon stands in line with the fields.
  box: {
    width: 22 + 2 * tokens.spacing.md,
    height: tokens.touchTarget.min,
    marginStart: -tokens.spacing.md,
    alignItems: 'center',
    justifyContent: 'center',
  },
  text: {flex: 1, paddingVertical: tokens.spacing.sm},
})
