import ar from './ar.json'
import en from './en.json'
import vi from './vi.json'
import zh from './zh.json'

interface Table {
  readonly [name: string]: string | Table
}

const textsOf = (table: Table, path = ''): [key: string, text: string][] =>
  Object.entries(table).flatMap(([name, node]) =>
    typeof node === 'string' ? [[path + name, node]] : textsOf(node, `${path}${name}.`),
  )

const english = new Map(textsOf(en))
const placeholdersOf = (text = '') => text.match(/\{\{\w+\}\}/g)?.sort().join('') ?? ''

/** The next value is written straight after these. */
const PREFIXES = [
  'common.listSeparator',
  'inbox.draftTranslateOriginal',
  'aiExtract.rawValueLabel',
  'socialComments.detail.nameSeparator',
]

/** Sentences that send people to a button, a tab or a status by its name. */
const QUOTING: [sentence: string, label: string][] = [
  ['approvals.submit.contractDesc', 'contracts.status.pending_sign'],
  ['approvals.submit.submitted', 'contracts.status.pending_sign'],
  ['approvals.submit.savedOnly', 'approvals.submit.entry'],
  ['approvals.submit.savedOnlyPayment', 'approvals.submit.entry'],
  ['customerEdit.statusReadonlyHint', 'leads.followSheet.title'],
  ['inbox.releaseConfirm', 'inbox.tabUnassigned'],
  ['leads.claimConfirmBody', 'leads.tabMy'],
  ['leads.claimConfirmBody', 'leads.tabPublicSea'],
  ['leads.followSheet.statusAutoPicked', 'leads.status.unqualified'],
  ['leads.followSheet.statusUseConvertHint', 'leads.status.converted'],
  ['leads.followSheet.statusUseConvertHint', 'cardActions.actions.convertToCustomer'],
  ['navLayout.intro', 'tabs.home'],
  ['navLayout.intro', 'tabs.voiceRecord'],
  ['navLayout.intro', 'tabs.more'],
  ['opportunities.edit.stageEditHint', 'cardActions.actions.changeStage'],
  ['update.installBlockedHint', 'update.retry'],
  ['voice.processing.bottomHint', 'voice.processing.minimize'],
  ['voice.recorder.interruptPaused', 'voice.recorder.resume'],
]

describe.each([
  {language: 'en', table: en, endInBlank: PREFIXES},
  {language: 'zh', table: zh, endInBlank: []},
  {language: 'vi', table: vi, endInBlank: PREFIXES},
  {language: 'ar', table: ar, endInBlank: PREFIXES},
])('$language', ({table, endInBlank}) => {
  const texts = textsOf(table)
  const keysWhere = (isSo: (text: string, key: string) => boolean) =>
    texts.filter(([key, text]) => isSo(text, key)).map(([key]) => key)

  it('has the keys of English, in the same order', () => {
    expect(texts.map(([key]) => key)).toEqual([...english.keys()])
  })

  it('has one line of text for each', () => {
    expect(keysWhere(text => text.trim() === '' || /[\n\r\u2028\u2029]/.test(text))).toEqual([])
    expect(keysWhere(text => text !== text.trim())).toEqual(endInBlank)
  })

  it('takes the same values as English, as often', () => {
    expect(keysWhere((text, key) => placeholdersOf(text) !== placeholdersOf(english.get(key)))).toEqual([])
    expect(keysWhere(text => /[{}]/.test(text.replace(/\{\{\w+\}\}/g, '')))).toEqual([])
  })

  it('names buttons, tabs and statuses as they are labelled', () => {
    const lowerCase = new Map(texts.map(([key, text]) => [key, text.toLowerCase()]))
    const isSo = ([sentence, label]: [string, string]) => lowerCase.get(sentence)?.includes(lowerCase.get(label) ?? label)
    expect(QUOTING.filter(pair => !isSo(pair))).toEqual([])
  })

  it('calls the same things alike in both chats and both calendars', () => {
    const {title, searchPlaceholder, unknownContact, ...shared} = table.inbox
    expect({...shared, ...table.waInbox}).toMatchObject(shared)
    const {viewList, viewCalendar} = table.schedule
    expect(table.revisits).toMatchObject({viewList, viewCalendar})
  })
})

/** Keys that are put together at run time: the compiler cannot miss them. Each code stands in the place of the "*". */
const FAMILIES: [keys: string, codes: string][] = [
  ['errors.*', 'network timeout unauthorized server unknown'],
  [
    'more.moduleItems.*',
    'customers leads schedule approvals revisits dashboard salesReport kpi routePlan distributionMap checkinBoard ' +
      'opportunities quotes contracts orders partnerships dispatch myDispatch notifications whatsapp',
  ],
  ['more.moduleGroups.*', 'daily pipeline fulfillment dispatch message'],
  ['more.appearance*', 'System Light Dark'],
  [
    'nativePoc.cap.*.title nativePoc.cap.*.hint',
    'audioBackground pushNotification locationTracking calendarReader contactsWriter cameraPicker phoneState',
  ],
  [
    'cardActions.actions.*',
    'writeFollowup addAppointment transferOwner addTag editCustomer editLead viewFollowupHistory shareCustomer ' +
      'dispatchCustomer releaseToPublicSea deleteCustomer deleteLead convertToCustomer claimFromPublicSea ' +
      'changeStage editOpportunity deleteOpportunity',
  ],
  ['cardActions.entityLabel.*', 'customer lead opportunity'],
  [
    'cardFields.field.*',
    'company phone address tags owner creator email whatsapp leadNo customerNo contractNo quoteNo customer ' +
      'customerPhone totalAmount signedAt effectiveAt expireAt claimedAt lastFollowedAt createdAt',
  ],
  ['map.country.*', 'AE CN VN'],
  ['checkin.credibility.*', 'trusted suspect unknown'],
  ['customers.status.*', 'active inactive won churned'],
  ['customers.quickFilter.*', 'all atRisk won churned pendingFollow overdue highIntent'],
  ['customers.recentClaim.*', '1d 7d 30d'],
  ['customers.dispatch.*', 'dispatched none'],
  ['customers.systemStatusHint.*', 'order_dispatched won'],
  ['detailTabs.*', 'dispatches opportunities quotes orders contracts contacts appointments payments revisits'],
  [
    'operationLog.actions.*',
    'create update delete transfer assign convert claim release merge restore admin_force_reopen ' +
      'ai_fields_writeback ai_fields_writeback_undo',
  ],
  ['leads.followSheet.aiIntent.*', 'high medium low'],
  ['leads.status.*', 'new following converted closed unqualified'],
  ['leads.source.*', 'website whatsapp referral campaign other'],
  ['leads.quickFilter.*', 'all new following stay7 stay30 overdue pendingFollow'],
  ['leads.action.*Success', 'delete closed unqualified'],
  ['opportunities.stage.*', 'initial requirement proposal negotiation won lost on_hold'],
  ['approvals.tabs.*', 'pending handled submitted all'],
  ['approvals.empty.*.title approvals.empty.*.desc', 'pending handled submitted all filtered'],
  ['approvals.*.title approvals.*.desc', 'noAccess forbidden'],
  ['approvals.scenes.*', 'contract_sign payment_confirm'],
  ['approvals.status.*', 'pending approved rejected withdrawn invalidated'],
  ['approvals.actionLog.*', 'submit approve reject withdraw reassign timeout_notified node_passed invalidated'],
  ['quotes.status.*', 'pending_quote rejected draft submitted won lost expired'],
  ['contracts.status.*', 'draft pending_sign signed executing completed terminated expired'],
  ['orders.status.*', 'pending confirmed executing completed cancelled'],
  ['schedule.type.* customerAppointment.typeOpt.*', 'meeting task'],
  ['schedule.status.*', 'pending in_progress completed cancelled'],
  ['schedule.priority.* customerAppointment.priorityOpt.*', 'low medium high'],
  ['schedule.participantStatus.*', 'pending accepted declined'],
  ['schedule.group.*', 'overdue today upcoming completed noDate'],
  ['customerAppointment.reminderOpt.*', '0 5 15 30 60 1440'],
  ['revisits.status.*', 'pending completed cancelled overdue'],
  ['revisits.type.*', 'pre_sale post_sale'],
  ['revisits.satisfaction.* voice.confirm.satisfactionOpt.*', 'satisfied neutral unsatisfied'],
  ['revisits.intention.* voice.confirm.intentionOpt.*', 'strong medium weak lost'],
  ['voice.confirm.contactedOpt.*', 'yes no unknown'],
  [
    'dispatches.status.*',
    'dispatched accepted rejected cancelled completed confirmed expired disputed customer_invalid',
  ],
  [
    'dispatches.actions.*',
    'cancel urge confirm regenerate resolve accept reject complete dispute copyShareLink viewDetail followup',
  ],
  [
    'dispatches.eventTypes.*',
    'lead_followup lead_status_changed lead_converted opportunity_created opportunity_stage_changed ' +
      'opportunity_won opportunity_lost quote_created quote_won quote_lost order_created contract_signed ' +
      'lead_recycled customer_invalid_marked customer_followup customer_status_changed customer_converted ' +
      'customer_recycled',
  ],
  ['dispatches.followup.methods.*', 'phone wechat whatsapp visit email sms other'],
  ['dispatches.stats.*', 'dispatched accepted followed rejected expired'],
  ['dispatches.myStats.*', 'dispatched accepted completed'],
  ['dispatches.resolve*', 'Resolved CustomerInvalid'],
  ['partners.status.*', 'pending active suspended terminated'],
  ['partners.action.*', 'edit delete approve suspend resume terminate'],
  ['partners.confirm.*.title partners.confirm.*.body', 'approve suspend resume terminate delete'],
  ['partners.status*Option', 'Active Pending'],
  ['partners.companyScaleEnum.*', 'under_10 range_10_50 range_50_200 range_200_500 over_500'],
  [
    'partners.partnerCategoriesEnum.*',
    'full_decoration design_service soft_decoration building_materials furniture appliance_install landscaping',
  ],
  ['partners.projectTypeEnum.*', 'new_home renovation partial_renovation commercial'],
  ['inbox.*', 'claim transfer release draftTranslateHintCustomer draftTranslateHintUnsupported'],
  ['inbox.platform.*', 'whatsapp facebook instagram telegram tiktok'],
  [
    'inbox.preview.*',
    'image audio video document file location contacts order interactive button reaction system request_welcome ' +
      'unsupported',
  ],
  ['socialComments.anonymous.*', 'facebook instagram tiktok'],
  ['socialComments.event.*', 'someone claim transfer release close reopen'],
  ['waChannels.type.*', 'coexistence public'],
  ['waChannels.status.*', 'active pending failed unbound syncing'],
  ['waChannels.sync.*', 'done running pending failed'],
  [
    'notifications.types.*',
    'followup_reminder assignment quota_warning recycle_alert appointment_reminder task_due_reminder ' +
      'duplicate_alert import_update quote_request inbound_health_alert inbound_converted_alert dispatch_accepted ' +
      'dispatch_rejected dispatch_completed dispatch_disputed dispatch_confirmed dispatch_resolved ' +
      'dispatch_cancelled quote_status_update partnership_invitation_accepted overtime_lead_uncontacted ' +
      'overtime_customer_no_followup overtime_opportunity_stale overtime_quote_no_response ' +
      'overtime_contract_expiry overtime_task_overdue automation',
  ],
  ['notifications.category.*', 'all customer followup opportunity dispatch system'],
  ['notifications.timeGroup.*', 'today yesterday earlierThisWeek older'],
  [
    'kpi.metric.*',
    'valid_leads total_ad_spend cost_per_lead conversions conversion_rate leads_assigned leads_claimed ' +
      'cs_followup_count cs_leads_followed closed_amount deals_won win_rate customers_followed customers_visited ' +
      'customers_assigned sales_followup_count opportunities_count opportunity_amount quote_duration quotes_completed',
  ],
  ['kpi.jobFunction.*', 'traffic cs sales supply_chain'],
  ['salesReport.stage.*', 'liangfang baojia tandan'],
  // What the server sends as a key instead of a text.
  ['customers.block.*', 'measure plan quote generic'],
  [
    'briefing.template.*',
    'customerOverdue budgetChange competitorMentioned newAssigned weekRecap high_intent_unfollowed budget_upgrade ' +
      'new_assigned_unfollowed stage_overdue scheduled_today aiscore_drop lead_converted_unassigned ' +
      'assigned_no_followup',
  ],
  ['taskflow.reason.*', 'stageOverdue budgetUpgrade unfollowed7d newAssigned scheduledFollowup'],
  ['home.briefing.*', 'competitorMentioned budgetUpgraded stageBlocked'],
  ['home.taskflow.reason.*', 'competitorRisk measureBlocked budgetUp newAssigned planPending'],
  ['home.taskflow.block.*', 'measure'],
  ['home.insight.*', 'opportunityHighIntent riskCompetitor'],
  ['home.action.*', 'call whatsapp visit quote plan sendCase schedule askAi'],
  [
    'home.todo.source*',
    'Dispatch Followup Task Appointment Quote AI PendingFollowup Duplicate Overtime Lead Customer Revisit Converted',
  ],
  ['home.todo.action*', 'Accept Reject Followup Complete View Dismiss Snooze'],
  ['home.todo.*One home.todo.*Many', 'custOverdue custToday leadOverdue leadToday'],
]

it('has a text for every code that keys are made of', () => {
  const keys = FAMILIES.flatMap(([patterns, codes]) =>
    patterns.split(' ').flatMap(pattern => codes.split(' ').map(code => pattern.replace('*', code))),
  )
  expect(keys.filter(key => !english.has(key))).toEqual([])
})
