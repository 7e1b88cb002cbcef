import type {IconName} from '@/design/content/DvIcon'

const ICONS: Record<string, IconName> = {
  ChatLineRound: 'chatbubble-outline',
  Calendar: 'calendar-outline',
  Promotion: 'send-outline',
  CollectionTag: 'pricetag-outline',
  Share: 'share-social-outline',
  Edit: 'create-outline',
  Timer: 'time-outline',
  WaterDrop: 'water-outline',
  UserFilled: 'person-outline',
  Delete: 'trash-outline',
  CircleCheck: 'checkmark-circle-outline',
  Flag: 'flag-outline',
}

/** Actions name their icons as the web client does. */
export const ioniconForAction = (token: string): IconName => ICONS[token] ?? 'ellipsis-horizontal'
