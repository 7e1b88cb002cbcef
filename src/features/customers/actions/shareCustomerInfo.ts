import {showToast} from '@/core/feedback/toastStore'
import {i18n, type Translate} from '@/core/language/i18n'
import {labelled} from '@/core/language/signs'
import {generateShareToken} from '@/entity/share/shareService'
import {shareText} from '@/platform/files/shareText'

interface SharedCustomer {
  id: string
  name?: string | null
  company?: string | null
}

/** Offers the customer's name with a public link to other apps. Never fails. */
export async function shareCustomerInfo({id, name, company}: SharedCustomer, t: Translate) {
  try {
    const link = await generateShareToken(id, 'customer')
    const lines = [
      t('share.textTitle'),
      ...(name ? [labelled(i18n.language, t('share.name'), name)] : []),
      ...(company ? [labelled(i18n.language, t('share.company'), company)] : []),
      '',
      t('share.textViewDetails'),
      link?.url ?? '',
    ]
    const outcome = await shareText(lines.join('\n'), name ?? '')
    if (outcome === 'copied') showToast({message: t('dispatches.copySuccess'), kind: 'success'})
  } catch {
    // The HTTP client has told of a failed request, and a share sheet also fails by being closed.
  }
}
