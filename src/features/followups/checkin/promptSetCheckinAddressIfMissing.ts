import {reportFailure} from '@/core/feedback/reportFailure'
import {showToast} from '@/core/feedback/toastStore'
import type {Translate} from '@/core/language/i18n'
import {askToConfirm} from '@/design/sheets/confirmSheet'
import {setCustomerAddressFromCheckin, type CheckinRecord} from './checkinService'

/** Makes a check-in's place the customer's address, and says so. */
export async function adoptCheckinAddress(checkinId: string, t: Translate) {
  await setCustomerAddressFromCheckin(checkinId)
  showToast({message: t('checkin.setAddress.success'), kind: 'success'})
}

/**
 * Offers a new check-in's place to a customer without an address. `done` runs once, however the question ends. `wayOn`
 * keeps it from the page of another customer, whom it would seem to mean.
 */
export function promptSetCheckinAddressIfMissing(
  checkin: Partial<Pick<CheckinRecord, 'id' | 'addressMissing'>> | null | undefined,
  t: Translate,
  wayOn: (go: () => void) => void,
  done?: () => void,
) {
  const id = checkin?.addressMissing === true && checkin.id
  if (!id) return done?.()
  const ask = () =>
    askToConfirm({
      title: t('checkin.confirm.addressTitle'),
      body: t('checkin.confirm.addressBody'),
      confirmText: t('checkin.setAddress.button'),
      onConfirm: () =>
        adoptCheckinAddress(id, t).catch(error => {
          reportFailure('checkin.setAddress', error, {message: t('checkin.action.addressSetFailed')})
        }),
    })
  wayOn(() => void ask().then(() => done?.()))
}
