import type {ReactNode} from 'react'
import {Image, StyleSheet, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {IconLine, PositionLine} from './PositionLine'
import type {FieldCheckinCapture} from './useFieldCheckin'

/** A capture inside a form. */
export function FieldCheckinBlock({checkin, disabled = false}: {checkin: FieldCheckinCapture; disabled?: boolean}) {
  const {photo, phase, capturePhoto} = checkin
  const t = useT()
  const {primary} = useColors()
  const capturing = phase === 'capturing'
  const camera = {disabled: disabled || capturing, onPress: () => void capturePhoto()}
  return (
    <CheckinBox>
      <View style={styles.row}>
        <DvIcon name="camera-outline" size={16} color={primary} />
        <DvText weight="semibold" color="brand">
          {t('checkin.block.title')}
        </DvText>
        <DvText color="danger">*</DvText>
      </View>
      <DvText variant="caption" color="secondary">
        {t('checkin.block.hint')}
      </DvText>
      {phase === 'photoFailed' && <IconLine icon="alert-circle-outline" tone="danger" text={t('checkin.action.cameraPermDenied')} />}
      {photo ? (
        <>
          <View style={styles.row}>
            <Image source={{uri: photo.uri}} resizeMethod="resize" style={styles.thumbnail} />
            <DvButton variant="text" icon="refresh-outline" accessibilityLabel={t('checkin.block.retake')} {...camera}>
              {t('checkin.block.retake')}
            </DvButton>
          </View>
          <PositionLine checkin={checkin} />
        </>
      ) : (
        <DvButton variant="outlined" fullWidth icon="camera" loading={capturing} {...camera}>
          {t(capturing ? 'checkin.block.opening' : 'checkin.block.takePhoto')}
        </DvButton>
      )}
    </CheckinBox>
  )
}

export function CheckinBox({children}: {children: ReactNode}) {
  const {bgHover, borderColor} = useColors()
  return <View style={[styles.box, {backgroundColor: bgHover, borderColor}]}>{children}</View>
}

const styles = StyleSheet.create({
  box: {alignSelf: 'stretch', gap: tokens.spacing.sm, padding: tokens.spacing.md, borderWidth: 1, borderRadius: tokens.radius.lg},
  row: {flexDirection: 'row', alignItems: 'center', gap: 6},
  thumbnail: {width: 72, height: 72, borderRadius: tokens.radius.md},
})
