import {Hono} from 'hono'
import {permitted, signedIn, type Env} from '../access'
import {ok, Refusal} from '../answers'
import {attachmentRoutes} from '../entity/attachments'
import type {World} from '../world'
import {documentRoutes, findDocument, isDayOrNull, isItems, isNumber, isTextOrNull, visibleTo} from './documentRoutes'
import {quotePdf} from './quotePrint'
import {blankQuote, type Quote} from './salesDocument'

export function quoteRoutes(world: World) {
  const assigneeOf = (quote: Quote) => world.ownerOf({...quote, ownerId: quote.assigneeId})
  const common = documentRoutes<Quote>(world, {
    entity: 'quotes',
    records: world.quotes,
    blank: blankQuote,
    firstStatuses: ['draft', 'pending_quote'],
    checks: {assigneeId: isTextOrNull, validUntil: isDayOrNull, items: isItems, totalAmount: isNumber},
    texts: ({quoteNo}) => [quoteNo],
    shown: quote => ({assignee: assigneeOf(quote), shareToken: undefined}),
    verify(quote) {
      if (quote.assigneeId && !assigneeOf(quote)) throw new Refusal(422, 'invalid', {fields: 'assigneeId'})
      if (quote.status === 'pending_quote' && !quote.assigneeId) throw new Refusal(422, 'missing', {fields: 'assigneeId'})
    },
  })

  return new Hono<Env>()
    .get('/stats', signedIn(world), c => ok(c, {total: visibleTo(world, permitted(c, 'quotes', 'read'), world.quotes).length}))
    .get('/:id/share-link', signedIn(world), c => {
      const quote = findDocument<Quote>(world, c, 'quotes', 'read')
      quote.shareToken ??= crypto.randomUUID()
      return ok(c, {url: new URL(`/quotes/view?token=${quote.shareToken}`, c.req.url).href})
    })
    .get('/:id/pdf', signedIn(world), c =>
      c.body(quotePdf(world, findDocument<Quote>(world, c, 'quotes', 'read')), 200, {'Content-Type': 'application/pdf'}),
    )
    .route('/', attachmentRoutes(world, 'quotes', 'requestAttachmentKeys'))
    .route('/', common)
}
