import type {RecordDraft, RecordFormKind} from '@/entity/form/recordFormKind'
import {createLead, getLead, updateLead, updateLeadGeocode, type LeadRecord} from '@/features/leads/leadService'

const LEAD_TOP_LEVEL_KEYS = ['status', 'source', 'leadNo', 'businessType', 'projectType'] as const
const LEAD_FORM_HIDDEN_KEYS = ['createdAt', 'lastFollowedAt', 'owner', 'creator', 'latestFollowup', 'address']
const LEAD_FORM_HIDDEN_TYPES = ['channelAccount', 'computed'] as const
const FIRST_STATUS = 'new'

type LeadTop = Record<'leadNo' | 'status' | 'source' | 'projectType', string> & {businessType: string[]}

const sharedInput = ({top, metadata}: RecordDraft<LeadTop>) => ({
  metadata,
  businessType: top.businessType.length > 0 ? top.businessType : null,
  projectType: top.projectType || null,
})

export const leadForm: RecordFormKind<LeadRecord, LeadTop> = {
  entity: 'leads',
  topKeys: LEAD_TOP_LEVEL_KEYS,
  numberKey: 'leadNo',
  hiddenKeys: LEAD_FORM_HIDDEN_KEYS,
  hiddenTypes: LEAD_FORM_HIDDEN_TYPES,
  topOf: lead => ({
    leadNo: lead?.leadNo ?? '',
    status: lead?.status || FIRST_STATUS,
    source: lead?.source ?? '',
    businessType: Array.isArray(lead?.businessType) ? lead.businessType : [],
    projectType: lead?.projectType ?? '',
  }),
  get: getLead,
  async create(draft, position) {
    const {status, source} = draft.top
    return (await createLead({...sharedInput(draft), status: status || FIRST_STATUS, source, ...position})) ?? undefined
  },
  async update(id, draft, {source: before, version}) {
    const {status, source} = draft.top
    // A source that was cleared goes as an empty text: left out, it would stay.
    const given = source || (before ? '' : undefined)
    const input = {...sharedInput(draft), status: status || undefined, source: given, version}
    return (await updateLead(id, input, {_silent: [409]})) ?? undefined
  },
  updateGeocode: updateLeadGeocode,
  texts: {
    createTitle: 'leadEdit.createTitle',
    editTitle: 'leadEdit.title',
    loadFailed: 'leads.loadFailed',
    created: 'leadEdit.createSuccess',
    updated: 'leadEdit.saveSuccess',
  },
}
