import {StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import type {CallOptions} from '@/core/http/apiClient'
import {useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {showConfirm} from '@/design/sheets/confirmSheet'
import {tokens} from '@/design/theme/tokens'
import {useLoaded} from '@/entity/loading/useLoaded'
import {checkinPlace} from './checkinPlace'
import {listMyCheckins, setCustomerAddressFromCheckin, type CheckinEntityType} from './checkinService'
import {CheckinBox} from './FieldCheckinBlock'
import {IconLine} from './PositionLine'

interface SetAddressFromCheckinButtonProps {
  entityType: CheckinEntityType
  entityId: string
  addressEmpty: boolean
  onAddressSet: () => void
}

/** Offers a record without an address the place of one's own check-in there, if that is among one's 20 latest. */
export function SetAddressFromCheckinButton(props: SetAddressFromCheckinButtonProps) {
  const {entityType, entityId, addressEmpty, onAddressSet} = props
  const t = useT()
  const {data: candidate, replace} = useLoaded([entityType, entityId], options => findCandidate(entityType, entityId, options), {
    enabled: addressEmpty && Boolean(entityId),
  })
  const [setAddress, loading] = useAction('checkin.setAddress', async (checkinId: string) => {
    await setCustomerAddressFromCheckin(checkinId)
    showToast({message: t('checkin.setAddress.success'), kind: 'success'})
    replace(undefined)
    onAddressSet()
  })
  if (!candidate) return null

  const place = checkinPlace(candidate)
  const ask = () =>
    showConfirm({
      title: t('checkin.setAddress.confirmTitle'),
      body: place,
      confirmText: t('common.confirm'),
      cancelText: t('common.cancel'),
      onConfirm: () => setAddress(candidate.id),
    })
  return (
    <View style={styles.strip}>
      <CheckinBox>
        <View style={styles.row}>
          <IconLine icon="location-outline" text={place} numberOfLines={2} />
          <DvButton variant="outlined" size="sm" loading={loading} onPress={ask} labelStyle={styles.label}>
            {t('checkin.setAddress.button')}
          </DvButton>
        </View>
      </CheckinBox>
    </View>
  )
}

/** A check-in of which only the photo is known has no place to give. */
async function findCandidate(entityType: CheckinEntityType, entityId: string, options?: CallOptions) {
  const {records} = await listMyCheckins({page: 1, pageSize: 20}, options)
  return records.find(checkin => checkin.entityType === entityType && checkin.entityId === entityId && checkinPlace(checkin))
}

const styles = StyleSheet.create({
  strip: {paddingHorizontal: tokens.spacing.base, paddingVertical: tokens.spacing.sm},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: tokens.spacing.sm},
  label: {marginHorizontal: tokens.spacing.md},
})
