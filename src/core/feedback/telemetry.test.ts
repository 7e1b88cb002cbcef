import {captureEvent, captureException, setTelemetrySink} from './telemetry'

it('hands events and failures to the sink, and survives a sink that fails', () => {
  const sink = jest.fn()
  setTelemetrySink(sink)
  captureEvent('card.action.click', {action: 'call'})
  captureException(new Error('down'), {scope: 'lead.batch'})
  captureException('plain text')
  expect(sink.mock.calls).toEqual([
    ['info', 'card.action.click', {action: 'call'}],
    ['error', 'down', {scope: 'lead.batch'}],
    ['error', 'plain text', undefined],
  ])
  setTelemetrySink(() => {
    throw new Error('sink')
  })
  expect(() => captureEvent('any')).not.toThrow()
})
