import {DvButton} from '@/design/controls/DvButton'
import {ButtonBar} from '@/entity/page/ButtonBar'
import {ApprovalBanner} from '@/features/sales/approvals/ApprovalBanner'
import {ApprovalChain} from '@/features/sales/approvals/ApprovalChain'
import {ApprovalTimeline} from '@/features/sales/approvals/ApprovalTimeline'
import {Group} from './Group'

const CHAIN = ['Sales review', 'Finance', 'Board'].map((name, nodeIndex) => ({nodeIndex, name, candidateCount: 2}))
const HISTORY = [
  {id: '1', action: 'submit', operatorName: 'Layla', createdAt: '2026-03-09T08:00:00Z'},
  {id: '2', action: 'approve', operatorName: 'Sara', createdAt: '2026-03-10T09:30:00Z', comment: 'Terms checked.'},
]

export function ApprovalGroups() {
  return (
    <Group name="ApprovalChain, ApprovalTimeline, ApprovalBanner, ButtonBar">
      <ApprovalChain chain={CHAIN} currentNodeIndex={1} finished={false} approved={false} />
      <ApprovalTimeline items={HISTORY} />
      <ApprovalBanner text="The record is back in draft." />
      <ButtonBar>
        <DvButton evenWidth variant="outlined" color="danger">
          No
        </DvButton>
        <DvButton evenWidth>Yes</DvButton>
      </ButtonBar>
    </Group>
  )
}
