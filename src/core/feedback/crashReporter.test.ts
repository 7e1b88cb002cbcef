import {initCrashReporter, reportMobileException, setCrashReportUser} from './crashReporter'

it('tells a crash reporter, once there is one, who it was and no secrets', () => {
  setCrashReportUser({id: 'u1', tenantId: 't1'})
  const reporter = {wrap: jest.fn(), setUser: jest.fn(), setTag: jest.fn(), captureException: jest.fn()}
  initCrashReporter(reporter)
  setCrashReportUser({id: 'u1', tenantId: 't1'})
  reportMobileException('crash', {calls: [{Authorization: 'Bearer x', tokens: 3}], PASSWORD: {any: 1}, page: null})
  initCrashReporter()
  expect(reporter.setUser.mock.calls).toEqual([[{id: 'u1'}]])
  expect(reporter.setTag).toHaveBeenCalledWith('tenant_id', 't1')
  const extra = {calls: [{Authorization: '[Filtered]', tokens: 3}], PASSWORD: '[Filtered]', page: null}
  expect(reporter.captureException).toHaveBeenCalledWith('crash', {extra})
})
