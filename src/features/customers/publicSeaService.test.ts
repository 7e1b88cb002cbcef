import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {getPublicSeaDepartments, getPublicSeaSettings} from './publicSeaService'

it('offers the departments when the settings fail to load, and keeps only what has loaded', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo', 'saigon-lotus')
  control.failNext('/leads/config/v2', {status: 403})
  expect(await getPublicSeaSettings()).toEqual({byDepartment: true, defaultDeptId: null})
  expect(await getPublicSeaSettings()).toEqual({byDepartment: false, defaultDeptId: null})
  await signIn('sara@orvix.demo')
  expect(await getPublicSeaSettings()).toEqual({byDepartment: true, defaultDeptId: 'dept-showroom'})
  warn.mockRestore()
})

it('asks for the departments once for all, unless it is forced', async () => {
  const {control} = connectSampleServer()
  const asked = () => control.requests('/customers/public-sea/departments').length
  await signIn('sara@orvix.demo')
  await Promise.all([getPublicSeaDepartments(), getPublicSeaDepartments()])
  await getPublicSeaDepartments()
  expect(asked()).toBe(1)
  await getPublicSeaDepartments({force: true})
  expect(asked()).toBe(2)
})
