import {nameOf} from '../../customers/customerQuery'
import type {World} from '../../world'
import {awaited, type ApprovalRequest} from './approvalRequest'
import type {Level} from './approvalRules'

const timeOf = (moment: number) => new Date(moment).toISOString()

export const colleagueName = (world: World, workspaceId: string, personId: string | null) =>
  world.colleaguesOf(workspaceId).find(({id}) => id === personId)?.name ?? null

export const nodeOf = ({name, mode, approverIds}: Level, nodeIndex: number) => ({
  nodeIndex,
  name,
  mode,
  candidateCount: approverIds.length,
})

export const submittedAt = ({log}: ApprovalRequest) => log[0]?.at ?? 0

/** As a list shows it. */
export function rowOf(world: World, request: ApprovalRequest) {
  const {id, workspaceId, status, entityType, docNo, amount, submittedBy, levels, currentNodeIndex} = request
  const customer = world.customers.find(item => item.id === request.customerId)
  return {
    id,
    status,
    scene: entityType === 'contracts' ? 'contract_sign' : 'payment_confirm',
    entityType,
    docNo,
    customerName: (customer && nameOf(customer)) ?? null,
    amount,
    currency: 'AED',
    submittedBy,
    submittedByName: colleagueName(world, workspaceId, submittedBy),
    submittedAt: timeOf(submittedAt(request)),
    currentNodeName: levels[currentNodeIndex]?.name,
    nodeEnteredAt: timeOf(request.nodeEnteredAt),
  }
}

/** As its record shows it. */
export const roundOf = (world: World, request: ApprovalRequest) => ({
  ...rowOf(world, request),
  timeline: request.log.map(({action, personId, at, comment = null, attachments = []}, i) => ({
    id: `${request.id}-${i + 1}`,
    action,
    operatorName: colleagueName(world, request.workspaceId, personId),
    createdAt: timeOf(at),
    comment,
    attachments,
  })),
})

export const wholeOf = (world: World, request: ApprovalRequest, readerId: string) => ({
  ...roundOf(world, request),
  // For a payment that is its order, which is what can be opened.
  entityId: request.documentId,
  ruleName: request.ruleName,
  currentNodeIndex: request.currentNodeIndex,
  canAct: awaited(request).includes(readerId),
  submitReason: request.log[0]?.comment ?? null,
  submitAttachments: request.log[0]?.attachments ?? [],
  entityAttachments: request.entityAttachments,
  chain: request.levels.map(nodeOf),
})
