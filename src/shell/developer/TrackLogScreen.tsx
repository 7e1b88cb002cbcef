import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {_clearEventBuffer, getRecentEvents, type TrackedEvent} from '@/core/feedback/eventRing'
import {twoDigits} from '@/core/language/dateOnly'
import {DvButton} from '@/design/controls/DvButton'
import {DvListPage} from '@/design/pages/DvListPage'
import {DvText} from '@/design/content/DvText'
import {tokens} from '@/design/theme/tokens'
import {useColors} from '@/design/theme/useColors'

const newestFirst = () => getRecentEvents(100).reverse()

/** The product events of this run, as they are tracked. */
export function TrackLogScreen() {
  const [events, setEvents] = useState(newestFirst)
  useEffect(() => {
    const timer = setInterval(() => setEvents(newestFirst()), 1000)
    return () => clearInterval(timer)
  }, [])

  function clear() {
    _clearEventBuffer()
    setEvents([])
  }
  return (
    <DvListPage
      title="埋点日志"
      fixedHeader={
        <View style={styles.header}>
          <DvText variant="caption" color="secondary" style={styles.summary}>
            共 {events.length} 条事件，每秒刷新，最新的在最上面
          </DvText>
          <DvButton variant="outlined" size="sm" onPress={clear}>
            清空
          </DvButton>
        </View>
      }
      listProps={{
        data: events,
        keyExtractor: (_, index) => String(index),
        renderItem: ({item}) => <EventRow event={item} />,
        ListEmptyComponent: <NoEvents />,
      }}
    />
  )
}

function EventRow({event: {name, props, ts}}: {event: TrackedEvent}) {
  const {borderHairline} = useColors()
  return (
    <View style={[styles.event, {borderBottomColor: borderHairline}]}>
      <View style={styles.nameRow}>
        <DvText weight="semibold" numberOfLines={1} style={styles.name}>
          {name}
        </DvText>
        <DvText variant="caption" color="tertiary" style={styles.digits}>
          {timeOf(ts)}
        </DvText>
      </View>
      {Object.keys(props).length > 0 && (
        <DvText variant="code" color="secondary">
          {JSON.stringify(props)}
        </DvText>
      )}
    </View>
  )
}

function NoEvents() {
  return (
    <View style={styles.empty}>
      <DvText>还没有埋点事件</DvText>
      <DvText variant="caption" color="tertiary" style={styles.centred}>
        使用应用时会出现事件：切换筛选、点按客户卡片、录音
      </DvText>
    </View>
  )
}

function timeOf(ts: number) {
  const time = new Date(ts)
  return [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':')
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.md, padding: tokens.spacing.base},
  summary: {flex: 1},
  event: {gap: tokens.spacing.xs, paddingVertical: tokens.spacing.sm, borderBottomWidth: StyleSheet.hairlineWidth},
  nameRow: {flexDirection: 'row', alignItems: 'center', gap: tokens.spacing.sm},
  name: {flex: 1},
  digits: {fontVariant: ['tabular-nums']},
  centred: {textAlign: 'center'},
  empty: {alignItems: 'center', gap: tokens.spacing.xs, padding: tokens.spacing['2xl']},
})
