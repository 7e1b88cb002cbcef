import {showToast} from '@/core/feedback/toastStore'
import {useT} from '@/core/language/useT'
import {mapSearchLink, openIfPossible} from '@/entity/card/contactLinks'

/** How the person behind a record is reached. Who has no WhatsApp number of their own has their phone there. */
export interface ContactInfo {
  phone?: string | null
  email?: string | null
  whatsapp?: string | null
  address?: string | null
  customerId?: string | null
  leadId?: string | null
}

/** Each action hands its value to the phone's own app, or says that the value is missing. */
export function useContactActions(contact?: ContactInfo | null) {
  const t = useT()
  const phone = contact?.phone?.trim() ?? ''
  const email = contact?.email?.trim() ?? ''
  const whatsapp = contact?.whatsapp?.trim() ?? ''
  const address = contact?.address?.trim() ?? ''
  return {
    hasPhone: phone !== '',
    hasEmail: email !== '',
    hasWhatsApp: whatsapp !== '',
    hasAddress: address !== '',
    onDialPhone: () =>
      phone ? openIfPossible(`tel:${phone}`, t('contact.callPhone', {phone})) : tell(t('contact.noPhone')),
    onSendEmail: () => (email ? openIfPossible(mailLink(email), t('contact.openEmail')) : tell(t('contact.noEmail'))),
    onWhatsApp: () =>
      whatsapp ? openIfPossible(chatLink(whatsapp), t('contact.openWhatsApp')) : tell(t('contact.noWhatsApp')),
    onOpenMap: () =>
      address ? openIfPossible(mapSearchLink(address), t('contact.openMap')) : tell(t('contact.noAddress')),
  }
}

const tell = (message: string) => showToast({message, kind: 'info'})

/** Addresses come from strangers too: a "?bcc=" in one must not add to the mail. */
const mailLink = (email: string) => `mailto:${email.replace(/[%?&#]/g, encodeURIComponent)}`

const chatLink = (number: string) => `https://wa.me/${number.replace(/\D/g, '')}`
