import {ScrollView, StyleSheet} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {DvButton} from '@/design/controls/DvButton'
import {DvBottomSheet} from '@/design/sheets/DvBottomSheet'
import {useSheetSave} from '@/design/sheets/useSheetSave'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {CheckinBox} from './FieldCheckinBlock'
import {IconLine} from './PositionLine'
import {adoptCheckinAddress} from './promptSetCheckinAddressIfMissing'

interface CheckinAddressStepProps {
  visible: boolean
  checkinId?: string
  place: string
  onClose: () => void
  onAddressSet?: () => void
}

/** After a check-in at a customer without an address: its place may become that address. */
export function CheckinAddressStep({visible, checkinId, place, onClose, onAddressSet}: CheckinAddressStepProps) {
  const t = useT()
  const {success} = useColors()
  const [save, sheet] = useSheetSave({
    visible,
    onClose,
    scope: 'checkin.setAddress',
    store: async () => checkinId !== undefined && adoptCheckinAddress(checkinId, t),
    onStored: onAddressSet,
    failure: {message: t('checkin.action.addressSetFailed')},
  })
  return (
    <DvBottomSheet
      {...sheet}
      title={t('checkin.confirm.addressTitle')}
      maxHeight="55%"
      footer={
        <DvButton evenWidth loading={sheet.saving} onPress={save}>
          {t('checkin.setAddress.button')}
        </DvButton>
      }
    >
      <ScrollView contentContainerStyle={styles.body}>
        <DvIcon name="checkmark-circle" size={36} color={success} />
        <DvText size="lg" weight="semibold">
          {t('checkin.action.success')}
        </DvText>
        <DvText variant="caption" color="secondary" style={styles.hint}>
          {t('checkin.confirm.addressBody')}
        </DvText>
        <CheckinBox>
          <IconLine icon="location" text={place || t('checkin.confirm.noAddress')} />
        </CheckinBox>
      </ScrollView>
    </DvBottomSheet>
  )
}

const styles = StyleSheet.create({
  body: {alignItems: 'center', gap: tokens.spacing.sm, paddingVertical: tokens.spacing.md},
  hint: {textAlign: 'center'},
})
