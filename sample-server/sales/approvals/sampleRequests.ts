import {KITCHEN_OFFER, ROOM_SIZES, SITE_PHOTO} from '../../entity/storedFiles'
import {amountOf, awaited, end, note, openRequest, subjectOf, vote} from './approvalRequest'
import type {ApprovalRequest, Books} from './approvalRequest'
import {ruleFor} from './approvalRules'

const HOUR = 3_600_000

/** Something that happens to a request, an hour after the last. */
type Step = (request: ApprovalRequest, at: number) => unknown

const passed: Step = (request, at) =>
  vote(request, 'approve', {personId: awaited(request)[0] ?? null, at, comment: 'Terms checked.', attachments: [ROOM_SIZES]})
const approved: Step = (request, at) => {
  passed(request, at)
  while (request.status === 'pending') vote(request, 'approve', {personId: awaited(request)[0] ?? null, at: (at += HOUR)})
}
const rejected: Step = (request, at) =>
  vote(request, 'reject', {personId: 'u-sara', at, comment: 'The amount does not match the offer.', attachments: [KITCHEN_OFFER]})
const withdrawn: Step = (request, at) => end(request, 'withdraw', {personId: request.submittedBy, at})
const invalidated: Step = (request, at) => end(request, 'invalidated', {personId: 'u-sara', at, comment: 'The rule has changed.'})
const reassigned: Step = (request, at) => note(request, 'reassign', {personId: 'u-sara', at})
const reminded: Step = (request, at) => note(request, 'timeout_notified', {personId: null, at: at + 47 * HOUR})

type Story = [entityId: string, hoursAgo: number, ...steps: Step[]]

/** By their number: 2 is "ar-2". All but the first are Layla's; her notifications lead to 1, 10, 16 and 30. */
const NAMED: Record<number, Story> = {
  1: ['k8401', 1], // Fatima's, which waits for Layla too
  2: ['k8015', 30],
  3: ['k8099', 5], // two levels, at the first
  4: ['k8106', 9, passed], // two levels, at "everyone"
  5: ['p7052', 6],
  6: ['k8029', 20, rejected],
  7: ['k8036', 26, withdrawn],
  8: ['k8043', 40, invalidated],
  9: ['p7054', 12, rejected],
  10: ['k8016', 28, approved],
  11: ['p7003', 70, approved],
  12: ['k8015', 50, rejected], // the round before "ar-2"
  16: ['k8057', 60, reminded],
  30: ['k8064', 22, reassigned],
}

const FATES: Step[][] = [[approved], [], [approved], [rejected], [approved], [withdrawn], [approved], [invalidated]]

/**
 * 45 requests. Of Layla's drafts these have none: k8001 and k8008 (one level), k8050 (two), k8022 (the rule without an
 * approver) and k8148 (too small for a rule).
 */
export function createApprovalRequests(books: Books, now: number): ApprovalRequest[] {
  const older = books.contracts.slice(110, 400).filter(contract => ruleFor(contract.workspaceId, 'contracts', contract.totalAmount))
  const drafts = older.filter(({status}) => status === 'draft')
  const others = older.filter(({status}) => status !== 'draft')

  function filler(serial: number): Story {
    const steps = FATES[serial % FATES.length] ?? []
    const contract = (steps.includes(approved) ? others : drafts).shift()
    return [contract?.id ?? '', steps.length ? 60 + serial * 7 : serial / 2, ...steps]
  }

  return Array.from({length: 45}, (_, i) => i + 1).flatMap(serial => {
    const [entityId, hoursAgo, ...steps] = NAMED[serial] ?? filler(serial)
    const subject = subjectOf(books, entityId)
    const rule = subject && ruleFor(subject.document.workspaceId, subject.entityType, amountOf(subject))
    if (!subject || !rule) return []
    const at = now - hoursAgo * HOUR
    const said = (serial < 6 || serial % 2 === 0) && {comment: 'The customer wants to start this month.', attachments: [SITE_PHOTO]}
    const request = openRequest(serial, subject, rule, {personId: subject.document.ownerId, at, ...said})
    if (serial < 6) request.entityAttachments = [KITCHEN_OFFER]
    steps.forEach((step, i) => step(request, at + (i + 1) * HOUR))
    // The newest round comes first.
    subject.record.approvalStatus ??= request.status
    return request
  })
}
