import {createBadgeStore} from '@/core/identity/createBadgeStore'
import {getApprovalPendingCount} from './approvalService'

/** Approval requests that wait for the signed-in person. */
export const useApprovalBadgeStore = createBadgeStore('approval-badge', getApprovalPendingCount)
