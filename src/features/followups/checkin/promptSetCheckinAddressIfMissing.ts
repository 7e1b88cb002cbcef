import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import type {Translate} from '@/core/language/i18n'
import {askToConfirm} from '@/design/sheets/confirmSheet'
import {setCustomerAddressFromCheckin, type CheckinRecord} from './checkinService'

/** Makes a check-in's place the customer's address, and says how that went. */
export async function adoptCheckinAddress(checkinId: string, t: Translate): Promise<boolean> {
  try {
    await setCustomerAddressFromCheckin(checkinId)
  } catch (error) {
    reportFailure('checkin.setAddress', error, {message: t('checkin.action.addressSetFailed')})
    return false
  }
  showToast({message: t('checkin.setAddress.success'), kind: 'success'})
  return true
}

/** Offers a new check-in's place to a customer without an address. `done` runs once, however the question ends. */
export function promptSetCheckinAddressIfMissing(
  checkin: Partial<Pick<CheckinRecord, 'id' | 'addressMissing'>> | null | undefined,
  t: Translate,
  done?: () => void,
) {
  const id = checkin?.addressMissing === true && checkin.id
  if (!id) return done?.()
  void askToConfirm({
    title: t('checkin.confirm.addressTitle'),
    body: t('checkin.confirm.addressBody'),
    confirmText: t('checkin.setAddress.button'),
    onConfirm: () => adoptCheckinAddress(id, t),
  }).then(() => done?.())
}
