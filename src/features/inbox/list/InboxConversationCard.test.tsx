import {render, screen} from '@testing-library/react-native'
import type {InboxConversation} from '@/features/inbox/inboxService'
import {InboxConversationCard} from './InboxConversationCard'

const draw = (fields: Partial<InboxConversation>, canUpdate = true) =>
  render(
    <InboxConversationCard
      conversation={{id: 'c', status: 'open', ...fields}}
      {...{currentUserId: 'me', isAdmin: false, canUpdate, showPlatform: false, now: 0}}
      onPress={jest.fn()}
      onAction={jest.fn()}
    />,
  )

test.each([
  [{preview: 'Hello', ownerId: 'me', ownerName: 'Layla'}, ['Hello', 'Owner: Me']],
  [{previewType: 'location', preview: '{}', ownerId: 'u', ownerName: 'Wei'}, ['[Location]', 'Owner: Wei']],
  [{previewType: 'sticker'}, ['[sticker]']],
  [{ownerId: 'u'}, ['Owner: -']],
])('the last line of %j reads %j', (fields, texts) => {
  draw(fields)
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy()
})

test.each([true, false])('claiming is offered only with the right to change customers: %p', canUpdate => {
  draw({unreadCount: 2}, canUpdate)
  expect(JSON.stringify(screen.toJSON()).includes('"label":"Claim"')).toBe(canUpdate)
  expect(screen.getByLabelText('Unread')).toBeTruthy()
})
