import {Pressable, View} from 'react-native'
import {useT} from '@/core/language/useT'
import {DvText} from '@/design/content/DvText'
import {useRelativeTime} from '@/design/pages/useRelativeTime'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import type {WaMessage} from '@/features/inbox/whatsappService'
import {useInk} from './useInk'

function statusKey(status: WaMessage['twilioStatus']) {
  if (status === 'failed' || status === 'undelivered') return 'failed'
  return status === 'read' || status === 'delivered' || status === 'sent' ? status : 'queued'
}

/** The foot of a bubble: its time and, of our own, how far it got and why not further. */
export function WaMessageMeta({message, onRetry}: {message: WaMessage; onRetry?: (id: string) => void}) {
  const t = useT()
  const styles = useStyles()
  const outbound = message.direction === 'outbound'
  const ink = useInk(outbound)
  const time = useRelativeTime(message.createdAt)
  const status = outbound ? statusKey(message.twilioStatus) : null
  const failed = status === 'failed'
  const details = failed ? [message.errorMessage, message.errorCode].filter(Boolean).join('\n') : ''
  const statusTexts = {
    failed: `\u26A0 ${t('waInbox.statusFailed')}`,
    read: '✓✓',
    delivered: '✓✓',
    sent: '✓',
    queued: t('waInbox.statusQueued'),
  }
  return (
    <>
      {details !== '' && (
        <DvText variant="caption" style={ink.full}>
          {details}
        </DvText>
      )}
      <View style={styles.row}>
        <DvText size="2xs" style={ink.dim}>
          {time}
        </DvText>
        {status && (
          <DvText
            size="2xs"
            weight={failed || status === 'read' ? 'bold' : 'regular'}
            style={failed ? styles.failed : status === 'read' ? ink.full : ink.dim}
          >
            {statusTexts[status]}
          </DvText>
        )}
        {failed && onRetry && (
          <Pressable role="button" hitSlop={14} onPress={() => onRetry(message.id)}>
            <DvText variant="caption" weight="semibold" style={[styles.link, ink.full]}>
              {t('waInbox.retrySend')}
            </DvText>
          </Pressable>
        )}
      </View>
    </>
  )
}

const useStyles = themedStyles(colors => ({
  row: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'flex-end', columnGap: 6},
  // On its own ground: no red can be read on every brand's colour.
  failed: {
    color: colors.dangerText,
    backgroundColor: colors.dangerBg,
    paddingHorizontal: 6,
    borderRadius: tokens.radius.pill,
  },
  link: {textDecorationLine: 'underline'},
}))
