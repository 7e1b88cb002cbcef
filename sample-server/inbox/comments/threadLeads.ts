/*
 * Turns a comment thread into a lead in two steps: the GET offers a draft prefilled from the
 * thread, and the POST stores the submitted metadata as a lead and writes its id onto the thread.
 * Both look the thread up with the 'manage' action, and the POST also asks for the right to create
 * leads.
 */
import {Hono} from 'hono'
import {permitted, signedIn, type Env} from '../../access'
import {bodyOf, ok} from '../../answers'
import {changeRecord} from '../../entity/operationLog'
import {checkedMetadata, requiredLeadFields} from '../../leads/leadFields'
import {blankLead} from '../../leads/leadRecords'
import type {World} from '../../world'
import {contactIn, identifiersIn} from '../conversationLinks'
import {declined} from '../inboxAccess'
import {findThread} from './findThread'

/** A commenter becomes a lead. */
export const threadLeadRoutes = (world: World) =>
  new Hono<Env>()
    .get('/:id/lead-draft', signedIn(world), c => {
      const {leadId, externalUserName, comments} = findThread(world, c, 'manage')
      const detected = identifiersIn(comments)
      const prefill = {
        name: externalUserName || undefined,
        ...contactIn(comments),
        note: comments[0]?.body,
      }
      return ok(c, {leadId, requiredFields: requiredLeadFields, prefill, detected})
    })
    .post('/:id/convert-lead', signedIn(world), async c => {
      const thread = findThread(world, c, 'manage')
      const session = permitted(c, 'leads', 'create')
      const metadata = checkedMetadata(await bodyOf(c))
      // No await stands between this check and the assignment of `leadId`, so two requests at once
      // cannot both create a lead.
      if (thread.leadId) return declined(c, 'changedMeanwhile')
      const blank = blankLead(++world.serials.leads, thread.workspaceId, session.person.id, world.now())
      // `Object()` turns a missing region into an empty object, so the address becomes null
      // instead of throwing.
      const lead = {...blank, source: 'other', metadata, addressText: Object(metadata.region).address || null}
      world.leads.push(lead)
      changeRecord(world, session, 'leads', lead, 'create')
      thread.leadId = lead.id
      return ok(c, {leadId: lead.id, leadNo: lead.leadNo})
    })
