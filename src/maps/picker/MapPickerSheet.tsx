import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useLanguage, useT} from '@/core/language/useT'
import {DvButton} from '@/design/controls/DvButton'
import {FullSheet} from '@/design/sheets/FullSheet'
import {useOpening} from '@/design/sheets/useOpening'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'
import type {MapBridgeMessage, MapPick} from '@/maps/host/mapBridge'
import {MAPS_KEY} from '@/maps/host/mapSettings'
import {MapWebView} from '@/maps/host/MapWebView'
import {buildHtml, type InitialPlace} from './buildHtml'

interface MapPickerSheetProps {
  visible: boolean
  /** Read at each opening, and only then. */
  initial?: InitialPlace
  onClose: () => void
  /** Only with a pick that has an address. */
  onConfirm: (pick: MapPick) => void
}

/** Lets one place be chosen on a map. It never hides itself. */
export function MapPickerSheet({visible, ...props}: MapPickerSheetProps) {
  const t = useT()
  // It may be opened again before it has slid away.
  const [opening, setOpening] = useState(0)
  useOpening(visible, () => setOpening(opening + 1))
  return (
    <FullSheet visible={visible} onClose={props.onClose} title={t('mapPicker.title')}>
      <Picker key={opening} {...props} />
    </FullSheet>
  )
}

function Picker({initial = {}, onClose, onConfirm}: Omit<MapPickerSheetProps, 'visible'>) {
  const t = useT()
  const lang = useLanguage()
  const {borderHairline} = useColors()
  const [pick, setPick] = useState<MapPick | null>(null)
  const texts = {searchPlaceholder: t('mapPicker.searchPlaceholder'), hint: t('mapPicker.hint'), loading: t('mapPicker.loading')}
  const [html] = useState(() => buildHtml({apiKey: MAPS_KEY, lang, initial, texts}))

  function onMessage(message: MapBridgeMessage) {
    if (message.type === 'authFailure') showToast({message: t('mapPicker.authFailed'), kind: 'error'})
    if (message.type !== 'picked') return
    const {type, ...picked} = message
    setPick(picked)
  }

  function confirm() {
    if (!pick?.address) return showToast({message: t('mapPicker.needAddress'), kind: 'info'})
    setPick(null)
    onConfirm(pick)
  }

  return (
    <>
      <MapWebView html={html} title={t('mapPicker.title')} onMessage={onMessage} />
      <View style={[styles.footer, {borderTopColor: borderHairline}]}>
        <DvButton variant="outlined" evenWidth onPress={onClose}>
          {t('common.cancel')}
        </DvButton>
        <DvButton evenWidth disabled={!pick} onPress={confirm}>
          {t('common.confirm')}
        </DvButton>
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  footer: {
    flexDirection: 'row',
    gap: tokens.spacing.md,
    paddingVertical: tokens.spacing.md,
    paddingHorizontal: tokens.spacing.base,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
})
