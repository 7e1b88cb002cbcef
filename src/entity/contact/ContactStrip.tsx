import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import {ContactIcon} from './ContactIcon'
import {useContactActions, type ContactInfo} from './useContactActions'

interface ContactStripProps {
  contact?: ContactInfo | null
  /** Phone and e-mail stand below the buttons, to be read and copied. */
  showContactDetails?: boolean
  showBottomBorder?: boolean
  showMap?: boolean
  /** For a page that knows more than an address; it then also says whether the button is grey. */
  onOpenMapOverride?: () => void
  mapOverrideInactive?: boolean
  /** Without it there is no check-in button. */
  onCheckin?: () => void
  checkinBusy?: boolean
  style?: StyleProp<ViewStyle>
}

/** The round buttons under a page's header: call, write, chat, find. */
export function ContactStrip(props: ContactStripProps) {
  const {contact, showContactDetails = false, showBottomBorder = true, showMap = true, style} = props
  const t = useT()
  const {bgCard, divider} = useColors()
  const actions = useContactActions(contact)
  const hasPlace = props.onOpenMapOverride ? !props.mapOverrideInactive : actions.hasAddress
  const details = showContactDetails ? [contact?.phone, contact?.email].filter(Boolean) : []
  return (
    <View style={[styles.strip, {backgroundColor: bgCard, borderColor: divider}, showBottomBorder && styles.border, style]}>
      <View style={styles.buttons}>
        <ContactIcon
          icon="call-outline"
          accessibilityLabel={actions.hasPhone ? t('contact.callPhone', {phone: contact?.phone ?? ''}) : t('contact.noPhone')}
          inactive={!actions.hasPhone}
          onPress={actions.onDialPhone}
        />
        <ContactIcon
          icon="mail-outline"
          accessibilityLabel={t(actions.hasEmail ? 'contact.openEmail' : 'contact.noEmail')}
          inactive={!actions.hasEmail}
          onPress={actions.onSendEmail}
        />
        <ContactIcon
          icon="logo-whatsapp"
          accessibilityLabel={t(actions.hasWhatsApp ? 'contact.openWhatsApp' : 'contact.noWhatsApp')}
          inactive={!actions.hasWhatsApp}
          onPress={actions.onWhatsApp}
        />
        {showMap && (
          <ContactIcon
            icon="location-outline"
            accessibilityLabel={t(hasPlace ? 'contact.openMap' : 'contact.noAddress')}
            inactive={!hasPlace}
            onPress={props.onOpenMapOverride ?? actions.onOpenMap}
          />
        )}
        {props.onCheckin && (
          <ContactIcon
            icon="navigate-circle-outline"
            accessibilityLabel={t('checkin.confirm.title')}
            inactive={props.checkinBusy}
            onPress={props.onCheckin}
          />
        )}
      </View>
      {details.length > 0 && (
        <View>
          {details.map((text, index) => (
            <DvText key={index} variant="caption" color="secondary" selectable style={styles.detail}>
              {text}
            </DvText>
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {gap: tokens.spacing.sm, paddingHorizontal: tokens.spacing.base, paddingVertical: tokens.spacing.md},
  border: {borderBottomWidth: StyleSheet.hairlineWidth},
  buttons: {flexDirection: 'row', gap: tokens.spacing.md},
  detail: {alignSelf: 'flex-start', maxWidth: '100%', writingDirection: 'ltr'},
})
