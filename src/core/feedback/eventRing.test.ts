import {_clearEventBuffer, getRecentEvents, trackEvent} from './eventRing'

it('keeps the last hundred events, oldest first', () => {
  for (let index = 1; index <= 101; index += 1) trackEvent(`event ${index}`)
  const names = (count?: number) => getRecentEvents(count).map(event => event.name)
  expect(names(100)).toHaveLength(100)
  expect(names(100)[0]).toBe('event 2')
  expect(names(2)).toEqual(['event 100', 'event 101'])
  expect(names()).toHaveLength(50)
  expect(names(0)).toEqual([])
  _clearEventBuffer()
  expect(names()).toEqual([])
})
