import {connectSampleServer} from '../../../../test/sampleClient'
import {isCheckinRequiredMethod, listMyCheckins} from './checkinService'

it('demands a check-in for the two methods that bring someone to the place', () => {
  const methods = ['visit', 'in_person', 'Visit', 'phone', '', null, undefined]
  expect(methods.filter(isCheckinRequiredMethod)).toEqual(['visit', 'in_person'])
})

it.each([
  ['25.2048', 25.2048],
  [0, 0],
  [null, null],
  [undefined, null],
  ['', null],
  ['north', null],
])('reads the position %j of my check-ins as %j, also without an envelope', async (sent, read) => {
  const {control} = connectSampleServer()
  control.failNext('*', {status: 200, body: {records: [{id: 'k1', latitude: sent, longitude: sent}]}})
  expect(await listMyCheckins()).toMatchObject({total: 0, records: [{latitude: read, longitude: read}]})
  expect(control.requests('/checkins/mine')[0]?.query).toEqual({page: '1', pageSize: '20'})
})
