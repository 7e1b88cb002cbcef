import {connectSampleServer, signIn} from '../../test/sampleClient'
import {fetchCheckinMap, fetchCheckinStats, fetchGeoNearby, fetchGeoPoints, fetchGeoSummary} from './geoService'

const nearDubai = {entity: 'customer', centerLat: 25.2048, centerLng: 55.2708, radiusKm: 5, limit: 200} as const

async function as(person: string) {
  const {control} = connectSampleServer()
  await signIn(`${person}@orvix.demo`)
  return control
}

it('finds the nearest first, within the radius, and says when the limit cut them', async () => {
  await as('sara')
  const all = await fetchGeoNearby(nearDubai)
  const distances = all.points.map(point => Number(point.distanceM))
  expect(distances).toEqual(distances.filter(metres => metres <= 5000).sort((a, b) => a - b))
  expect(all.truncated).toBe(false)
  expect(await fetchGeoNearby({...nearDubai, limit: 3})).toMatchObject({points: all.points.slice(0, 3), truncated: true})
})

it('leaves out what is empty, and joins the types', async () => {
  const control = await as('sara')
  await fetchGeoSummary({entity: 'lead', country: '', parent: '', projectType: ['villa', 'hotel'], businessType: []})
  await fetchGeoPoints({entity: 'lead', pool: 'assigned', province: ''})
  expect(control.requests('/leads/geo-*').map(({query}) => query)).toEqual([
    {level: 'province', entity: 'lead', projectType: 'villa,hotel'},
    {entity: 'lead', pool: 'assigned'},
  ])
})

it('reads positions from texts, and drops the points that have none', async () => {
  const control = await as('sara')
  const points = [
    {id: 'a', latitude: '25.2', longitude: '0', distanceM: '12'},
    {id: 'b', latitude: 25, longitude: 55, distanceM: null},
    ...['north', '', null].map(latitude => ({id: 'c', latitude, longitude: 55})),
  ]
  control.failNext('/leads/geo-nearby', {status: 200, body: {data: null, points}})
  expect((await fetchGeoNearby(nearDubai)).points).toStrictEqual([
    {id: 'a', latitude: 25.2, longitude: 0, distanceM: 12},
    {id: 'b', latitude: 25, longitude: 55},
  ])
})

const row = {total: 7, suspect: 3}
it.each([
  [{data: {stats: [row]}}, [row]],
  [[row, null], [row]],
  [{data: {}}, []],
])('takes the statistics out of %j', async (body, rows) => {
  const control = await as('sara')
  control.failNext('/checkins/stats', {status: 200, body})
  expect(await fetchCheckinStats()).toEqual(rows)
})

it.each(['AE', 'CN', 'VN'])('counts by province in %s, and the two pools make up the whole', async country => {
  await as('sara')
  const [all, assigned, pooled] = await Promise.all(
    (['all', 'assigned', 'public_sea'] as const).map(pool => fetchGeoSummary({entity: 'customer', pool, country})),
  )
  expect(all?.byProvince.length).toBeGreaterThan(2)
  expect(all?.byProvince.at(-1)?.province).toBeNull()
  expect(all?.total).toBe(Number(assigned?.total) + Number(pooled?.total))
})

it.each([
  ['sara', 4],
  ['wei', 2],
  ['fatima', 1],
])('shows %s the check-ins of %i people', async (person, people) => {
  await as(person)
  expect(new Set((await fetchCheckinMap()).points.map(point => point.user?.name)).size).toBe(people)
  expect(await fetchCheckinStats()).toHaveLength(people)
})

it('refuses whoever lacks the right', async () => {
  await as('minh')
  await expect(fetchCheckinMap()).rejects.toMatchObject({status: 403})
  await expect(fetchGeoNearby({...nearDubai, entity: 'lead'})).rejects.toMatchObject({status: 403})
})
