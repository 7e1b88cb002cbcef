import {ActivityIndicator, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon, type IconName} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {ActionChip} from '@/design/controls/ActionChip'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {checkinPlace} from './checkinPlace'
import type {FieldCheckinCapture} from './useFieldCheckin'

/** How far a capture is with its position. An `address` goes before the one that the device knows. */
export function PositionLine({checkin, address}: {checkin: FieldCheckinCapture; address?: string}) {
  const {phase, location, retryLocation} = checkin
  const t = useT()
  return (
    <View aria-live="polite" style={styles.lines}>
      {phase === 'locating' ? (
        <IconLine text={t('checkin.block.locating')} />
      ) : location ? (
        <>
          <IconLine icon="location" tone="success" text={address || checkinPlace(location)} />
          {location.isMockLocation && <IconLine icon="warning-outline" tone="warning" text={t('checkin.block.mockWarning')} />}
        </>
      ) : (
        <>
          <IconLine icon="alert-circle-outline" tone="danger" text={t('checkin.block.locationFailed')} />
          <ActionChip icon="refresh-outline" label={t('checkin.block.retryLocation')} onPress={retryLocation} />
        </>
      )}
    </View>
  )
}

interface IconLineProps {
  /** Without one a spinner turns. */
  icon?: IconName
  tone?: 'primary' | 'success' | 'warning' | 'danger'
  text: string
  numberOfLines?: number
}

export function IconLine({icon, tone = 'primary', text, numberOfLines}: IconLineProps) {
  const color = useColors()[tone]
  const textColor = tone === 'warning' || tone === 'danger' ? tone : 'secondary'
  return (
    <View style={styles.line}>
      {icon ? <DvIcon name={icon} size={16} color={color} /> : <ActivityIndicator size={16} color={color} />}
      <DvText variant="caption" color={textColor} numberOfLines={numberOfLines} style={styles.text}>
        {text}
      </DvText>
    </View>
  )
}

const styles = StyleSheet.create({
  lines: {gap: tokens.spacing.sm, alignItems: 'flex-start'},
  line: {flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%', flexShrink: 1},
  text: {flexShrink: 1},
})
