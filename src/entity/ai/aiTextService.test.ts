import {connectSampleServer} from '../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {extractFromText, suggestFollowup, summarizeFollowups} from './aiTextService'

function answerWith(data: unknown) {
  const {control} = connectSampleServer()
  control.failNext('*', {status: 200, body: {code: 0, data}})
  return () => control.requests().map(({path, body}) => [path, JSON.parse(body)])
}

it('brings a summary into shape', async () => {
  const sent = answerWith({
    summary: ' Wants oak ',
    currentStage: ['3'],
    risk: ' Budget ',
    nextAction: '',
    evidence: [' a ', '', null, 2, 'c', 'd', 'e'],
    keyPoints: [' Oak ', {group: 'risk', text: ' Price '}, {group: 'mood', text: 7}, {group: 'risk'}, ' ', 5, null],
    placeholder: 'true',
  })
  expect(await summarizeFollowups('leads', 'l1')).toEqual({
    summary: ' Wants oak ',
    currentStage: '',
    risk: 'Budget',
    nextAction: null,
    evidence: ['a', '2', 'c', 'd'],
    keyPoints: [
      {group: 'need', text: 'Oak'},
      {group: 'risk', text: 'Price'},
      {group: 'need', text: '7'},
    ],
    generatedAt: null,
    placeholder: false,
  })
  expect(sent()).toEqual([['/ai/leads/summarize', {entityId: 'l1', force: false}]])
})

it('shows no toast when there is no summary to be had', async () => {
  connectSampleServer().control.failNext('*', {status: 503})
  await expect(summarizeFollowups('customers', 'c1')).rejects.toMatchObject({status: 503})
  expect(useToastStore.getState().shown).toBe(0)
})

it('fills in what a suggestion lacks', async () => {
  const sent = answerWith({intentStrength: 'high', keyPoints: 'none'})
  const request = {leadId: 'l1', content: 'Called', leadStatus: 'new'}
  expect(await suggestFollowup(request)).toMatchObject({intentStrength: 'high', resultSuggestion: null, keyPoints: []})
  expect(sent()).toEqual([['/ai/followups/suggest', {...request, recentFollowups: []}]])
})

it('extracts nothing from an answer without data', async () => {
  const sent = answerWith(undefined)
  const nothing = {extracted: {}, conflicts: [], explanation: '', hints: [], multipleEntities: false}
  expect(await extractFromText('customers', 'Amna')).toEqual(nothing)
  expect(sent()).toEqual([['/ai/customers/extract', {text: 'Amna', existingData: {}}]])
})
