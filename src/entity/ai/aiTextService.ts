import {answerData} from '@/core/http/answerData'
import {apiClient} from '@/core/http/apiClient'
import {fieldsIn, isText, listIn, textIn, textOrNull, textsIn, withTexts} from '@/core/http/listIn'
import {path} from '@/core/http/path'

const entriesIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
const asTrimmedText = (value: unknown) => String(value ?? '').trim()

export interface SuggestionRequest {
  leadId: string
  content: string
  leadStatus?: string | null
  recentFollowups?: unknown[]
}

export interface FollowupSuggestion {
  /** An option of the follow-up's field "result". */
  resultSuggestion: string | null
  resultExplanation: string | null
  nextFollowAtSuggestion: string | null
  nextFollowAtExplanation: string | null
  /** Mostly "high", "medium" or "low". */
  intentStrength: string | null
  keyPoints: string[]
}

export async function suggestFollowup(request: SuggestionRequest): Promise<FollowupSuggestion> {
  const {leadId, content, leadStatus, recentFollowups = []} = request
  const answer = await apiClient.post('/ai/followups/suggest', {leadId, content, leadStatus, recentFollowups})
  const data = fieldsIn(answerData(answer))
  return {
    resultSuggestion: textOrNull(data.resultSuggestion),
    resultExplanation: textOrNull(data.resultExplanation),
    nextFollowAtSuggestion: textOrNull(data.nextFollowAtSuggestion),
    nextFollowAtExplanation: textOrNull(data.nextFollowAtExplanation),
    intentStrength: textOrNull(data.intentStrength),
    keyPoints: textsIn(data.keyPoints),
  }
}

const KEY_POINT_GROUPS = ['need', 'preference', 'risk'] as const
const MOST_EVIDENCE = 4

interface KeyPoint {
  group: (typeof KEY_POINT_GROUPS)[number]
  text: string
}

export interface FollowupInsight {
  summary: string
  currentStage: string
  risk: string
  nextAction: string | null
  evidence: string[]
  keyPoints: KeyPoint[]
  generatedAt: string | null
  placeholder: boolean
}

function keyPointOf(entry: unknown): KeyPoint {
  const {group, text} = fieldsIn(isText(entry) ? {text: entry} : entry)
  return {group: KEY_POINT_GROUPS.find(known => known === group) ?? 'need', text: asTrimmedText(text)}
}

/** A failure shows no toast: a server may have no language model at all. */
export async function summarizeFollowups(
  entity: 'customers' | 'leads',
  entityId: string,
  {force}: {force?: boolean} = {},
): Promise<FollowupInsight> {
  const answer = await apiClient.post(path`/ai/${entity}/summarize`, {entityId, force: force === true}, {_silent: true})
  const data = fieldsIn(answerData(answer))
  return {
    summary: textIn(data.summary),
    currentStage: textIn(data.currentStage),
    risk: textIn(data.risk).trim(),
    nextAction: textIn(data.nextAction) || null,
    evidence: entriesIn(data.evidence).map(asTrimmedText).filter(Boolean).slice(0, MOST_EVIDENCE),
    keyPoints: entriesIn(data.keyPoints)
      .map(keyPointOf)
      .filter(({text}) => text),
    generatedAt: textOrNull(data.generatedAt),
    placeholder: data.placeholder === true,
  }
}

/** A value in the text that differs from the one that the form has. */
export interface AiExtractConflict {
  key: string
  oldValue: unknown
  newValue: unknown
}

/** Something in the text that could not be turned into a field's value. */
export interface AiExtractHint {
  key: string
  kind: 'no_match' | 'bad_number' | 'needs_manual'
  rawValue: unknown
}

export interface AiExtractResult {
  extracted: Record<string, unknown>
  conflicts: AiExtractConflict[]
  explanation: string
  hints: AiExtractHint[]
  multipleEntities: boolean
}

export async function extractFromText(
  entity: 'customers',
  text: string,
  existingData: Record<string, unknown> = {},
): Promise<AiExtractResult> {
  const data = fieldsIn(answerData(await apiClient.post(path`/ai/${entity}/extract`, {text, existingData})))
  return {
    extracted: fieldsIn(data.extracted),
    conflicts: listIn(data.conflicts, withTexts<AiExtractConflict>('key')),
    explanation: textIn(data.explanation),
    hints: listIn(data.hints, withTexts<AiExtractHint>('key')),
    multipleEntities: data.multipleEntities === true,
  }
}
