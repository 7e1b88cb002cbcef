import {newIdempotencyKey} from '@/core/http/idempotency'
import {currentIdentity} from '@/core/identity/onIdentityChange'
import {replyToThread, type CommentRecord} from '@/features/inbox/commentService'
import {isRefusal} from '@/features/inbox/unwrap'

interface Surroundings {
  id: string
  /** In the server's order. */
  records: () => CommentRecord[]
  readNewest: () => Promise<void>
}

interface Attempt {
  body: string
  replyToCommentId: string
  clientCommentId: string
  /** The newest comment at the first press: only what follows it can be this reply. */
  afterId?: string
}

/**
 * A public reply can't be deleted, and the server doesn't know a repeated `clientCommentId`. So a reply that ended
 * without a clear answer is looked for in the thread before it is sent again.
 */
export function createPublisher({id, records, readNewest}: Surroundings) {
  const identity = currentIdentity()
  // All of them: who tries other words or another comment in between may come back to the first.
  const inDoubt = new Set<Attempt>()

  /** Some platforms put the reply to a reply under its parent. Under any other known comment it is another reply. */
  function standsElsewhere({parentExternalId}: CommentRecord, replyToCommentId: string) {
    const held = records()
    const parentOf = (external?: string | null) => (external ? held.find(record => record.externalCommentId === external) : undefined)
    const parent = parentOf(parentExternalId)
    const line = new Set<CommentRecord>()
    let above = held.find(record => record.id === replyToCommentId)
    for (; above && !line.has(above); above = parentOf(above.parentExternalId)) line.add(above)
    return parent !== undefined && !line.has(parent)
  }

  function hasArrived({body, replyToCommentId, afterId}: Attempt) {
    const held = records()
    return held
      .slice(held.findIndex(record => record.id === afterId) + 1)
      .filter(record => record.direction === 'outbound' && record.providerStatus !== 'failed' && record.body?.trim() === body)
      .some(record => !standsElsewhere(record, replyToCommentId))
  }

  async function send(attempt: Attempt) {
    if (currentIdentity() !== identity) throw new Error('the sign-in has changed')
    const {body, replyToCommentId, clientCommentId} = attempt
    try {
      await replyToThread(id, {body, replyToCommentId, clientCommentId})
    } catch (error) {
      // A refusal says nothing of an earlier try, which stays in doubt.
      if (isRefusal(error)) attempt.clientCommentId = newIdempotencyKey()
      else inDoubt.add(attempt)
      throw error
    }
    await readNewest().catch(() => {})
  }

  return async (body: string, replyToCommentId: string) => {
    const earlier = [...inDoubt].find(attempt => attempt.body === body && attempt.replyToCommentId === replyToCommentId)
    if (earlier) {
      await readNewest()
      if (!hasArrived(earlier)) await send(earlier)
      inDoubt.delete(earlier)
    } else {
      await send({body, replyToCommentId, clientCommentId: newIdempotencyKey(), afterId: records().at(-1)?.id})
    }
  }
}
