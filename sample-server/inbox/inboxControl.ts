import type {World} from '../world'
import {catchUp, receive, type Message} from './conversation'

/** What customers and colleagues do to a conversation while a test looks at it. */
export function createInboxControl(world: World) {
  function find(id: string) {
    const conversation = world.conversations.find(item => item.id === id)
    if (!conversation) throw new Error(`There is no conversation ${id}`)
    catchUp(conversation, world.now())
    return conversation
  }

  return {
    /** The customer writes a text, or sends a message with these fields. */
    addCustomerMessage: (conversationId: string, said: string | Partial<Message>) =>
      receive(find(conversationId), world.now(), typeof said === 'string' ? {body: said} : said),
    assignConversation: (conversationId: string, ownerId: string | null) => void (find(conversationId).ownerId = ownerId),
    /** What the server holds, oldest first. */
    messagesOf: (conversationId: string) => find(conversationId).messages,
  }
}
