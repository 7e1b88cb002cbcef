import {Pressable, StyleSheet, View} from 'react-native'
import {showToast} from '@/core/feedback/toastStore'
import {useAction} from '@/core/feedback/useAction'
import {useLanguage, useT} from '@/core/language/useT'
import {DvIcon} from '@/design/content/DvIcon'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {openAttachment} from '@/entity/attachments/downloadAndShare'
import {waMediaStorageKey} from '@/features/inbox/waMedia'
import type {WaMessage} from '@/features/inbox/whatsappService'
import {useInk} from './useInk'
import type {WaMediaProps} from './useWaMediaUri'
import {formatWaBytes} from './waFormat'

type WaDocumentProps = WaMediaProps & Pick<WaMessage, 'mediaFileName' | 'mediaMimeType' | 'mediaSize'>

export function WaDocumentMessage({mediaUrl, outbound, label, mediaFileName, mediaMimeType, mediaSize}: WaDocumentProps) {
  const t = useT()
  const language = useLanguage()
  const ink = useInk(outbound)
  const filename = mediaFileName || label
  const [open, opening] = useAction('waInbox.openDocument', () => {
    const key = waMediaStorageKey(mediaUrl) ?? undefined
    return openAttachment({url: key ?? mediaUrl, key, filename, mimeType: mediaMimeType || undefined}, reason => {
      console.warn('[WaDocumentMessage] open failed:', reason)
      showToast({message: t('waInbox.fileOpenFailed'), kind: 'error'})
    })
  })
  return (
    <Pressable role="button" aria-busy={opening} onPress={() => open()} style={[styles.row, opening && styles.opening]}>
      <DvIcon name="document-attach-outline" size={28} color={ink.full.color} />
      <View style={styles.words}>
        <DvText weight="medium" numberOfLines={1} style={ink.full}>
          {filename}
        </DvText>
        {mediaSize ? (
          <DvText size="xs" style={ink.dim}>
            {formatWaBytes(mediaSize, language)}
          </DvText>
        ) : null}
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: tokens.spacing.sm,
    width: 220,
    maxWidth: '100%',
    minHeight: tokens.touchTarget.min,
  },
  opening: {opacity: 0.5},
  words: {flex: 1},
})
