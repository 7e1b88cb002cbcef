import {View} from 'react-native'
import {WaMessageBubble, type WaTimelineItem} from '@/features/inbox/bubble/WaMessageBubble'
import {Group} from './Group'

const common = {kind: 'message', createdAt: '2025-03-04T08:00:00Z'} as const
const ROWS: WaTimelineItem[] = [
  {...common, id: '1', direction: 'inbound', body: 'When can you come and measure?'},
  {...common, id: '2', kind: 'note', body: 'Prefers the mornings.'},
  {...common, id: '3', direction: 'outbound', body: 'Tomorrow at nine.', twilioStatus: 'read'},
  {...common, id: '4', direction: 'outbound', msgType: 'document', mediaUrl: 'crm/offer.pdf', twilioStatus: 'failed'},
]

export function BubbleGroups() {
  return (
    <Group name="WaMessageBubble">
      <View>
        {ROWS.map(item => (
          <WaMessageBubble key={item.id} item={item} />
        ))}
      </View>
    </Group>
  )
}
