import type {World} from '../../world'
import {catchUpThread, receiveComment, type Comment} from './commentThread'

/** What commenters and colleagues do to a thread while a test looks at it. */
export function createCommentControl(world: World) {
  function find(id: string) {
    const thread = world.commentThreads.find(item => item.id === id)
    if (!thread) throw new Error(`There is no thread ${id}`)
    catchUpThread(thread, world.now())
    return thread
  }

  return {
    /** The commenter writes a text, or a comment with these fields appears. */
    addComment: (threadId: string, said: string | Partial<Comment>) =>
      receiveComment(find(threadId), world.now(), typeof said === 'string' ? {body: said} : said),
    assignThread: (threadId: string, ownerId: string | null) => void (find(threadId).ownerId = ownerId),
    /** What the server holds, oldest first. */
    commentsOf: (threadId: string) => find(threadId).comments,
    /** No workspace has comments any more. */
    removeCommentThreads: () => void world.commentThreads.splice(0),
  }
}
