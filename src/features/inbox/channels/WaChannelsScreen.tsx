import {StyleSheet, View} from 'react-native'
import {dotted} from '@/core/language/dotted'
import {useLanguage, useT} from '@/core/language/useT'
import {DvCard} from '@/design/content/DvCard'
import {DvEmpty} from '@/design/content/DvEmpty'
import {DvSpinner} from '@/design/content/DvSpinner'
import {DvText} from '@/design/content/DvText'
import {DvDetailPage} from '@/design/pages/DvDetailPage'
import {themedStyles} from '@/design/theme/themedStyles'
import {tokens} from '@/design/theme/tokens'
import {useLoaded} from '@/entity/loading/useLoaded'
import {listWaChannels, type WaChannel} from '@/features/inbox/whatsappService'
import {channelState} from './channelState'

/** The workspace's WhatsApp numbers, to be read only. */
export function WaChannelsScreen() {
  const t = useT()
  return (
    <DvDetailPage title={t('waChannels.title')}>
      <DvText variant="caption" color="tertiary">
        {t('waChannels.subtitle')}
      </DvText>
      <Channels />
    </DvDetailPage>
  )
}

function Channels() {
  const t = useT()
  const {data: channels = [], loading, error, reload} = useLoaded(null, listWaChannels)
  if (loading) return <DvSpinner />
  if (error) {
    return (
      <DvEmpty
        icon="cloud-offline-outline"
        title={t('waChannels.loadError')}
        buttonText={t('waChannels.retry')}
        onButtonPress={reload}
      />
    )
  }
  if (channels.length === 0) return <DvEmpty icon="logo-whatsapp" title={t('waChannels.empty')} />
  return (
    <DvCard padding="none" role="list">
      {channels.map((channel, index) => (
        <ChannelRow key={channel.id} channel={channel} isFirst={index === 0} />
      ))}
    </DvCard>
  )
}

function ChannelRow({channel, isFirst}: {channel: WaChannel; isFirst: boolean}) {
  const t = useT()
  const language = useLanguage()
  const styles = useStyles()
  const {status, tone, sync} = channelState(channel)
  const type = t(channel.isCoexistence ? 'waChannels.type.coexistence' : 'waChannels.type.public')
  return (
    <View accessible role="listitem" style={[styles.row, !isFirst && styles.divided]}>
      <View style={styles.facts}>
        <View style={styles.number}>
          <DvText aria-hidden color={status === 'unbound' ? 'tertiary' : 'success'}>
            ●
          </DvText>
          <DvText weight="semibold" color="title" style={styles.digits}>
            {channel.wabaNumber}
          </DvText>
        </View>
        {Boolean(channel.label) && (
          <DvText variant="caption" color="tertiary">
            {channel.label}
          </DvText>
        )}
        <DvText variant="caption" color="secondary">
          {dotted(language, type, sync && t(`waChannels.sync.${sync}`))}
        </DvText>
      </View>
      <DvText variant="caption" weight="semibold" color={tone}>
        {t(`waChannels.status.${status}`)}
      </DvText>
    </View>
  )
}

const useStyles = themedStyles(({divider}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md, padding: tokens.spacing.base},
  divided: {borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: divider},
  facts: {flex: 1, gap: 2},
  number: {flexDirection: 'row', alignItems: 'center', gap: 6},
  digits: {flexShrink: 1, writingDirection: 'ltr'},
}))
