/*
 * Checks the route model together with the helpers it rests on: distance texts, the link to the
 * directions, ranking, recommending and the order of the stops. The model's points lie on the
 * equator, which makes distances plain multiples of about 1112 m, and one-letter ids let an order
 * be read as a string.
 */
import {act, renderHook} from '@testing-library/react-native'
import type {NearbyPoint} from '@/maps/geoService'
import {buildNavUrl} from './buildNavUrl'
import {formatDistance, haversineMeters} from './distance'
import {useNearbyRoute} from './useNearbyRoute'

/** On the equator, so many hundredths of a degree (1112 m) to the east. */
const point = (id: string, east: number, more?: Partial<NearbyPoint>): NearbyPoint => ({
  id, name: id, customerNo: '', latitude: 0, longitude: east / 100, ...more,
})
const ids = (points: NearbyPoint[]) => points.map(({id}) => id).join('')

it.each([
  [null, 'en', '—'],
  [NaN, 'ar', '—'],
  [999.4, 'en', '999 m'],
  [999.6, 'zh', '1000 米'],
  [1000, 'en', '1.0 km'],
  [1150, 'vi', '1,2 km'],
  [haversineMeters(0, 0, 0, 1), 'zh', '111.2 公里'],
  [haversineMeters(60, 0, 60, 1), 'ar', '55.6 كم'],
] as const)('%s metres read in "%s" as %s', (metres, language, text) => expect(formatDistance(metres, language)).toBe(text))

// In the last case a goes by its coordinates in spite of its address, b and c have no finite ones
// and go by address, and c as the last becomes the destination.
it.each([
  [[], null, undefined],
  [[point('a', 1, {addressText: ' '})], null, 'api=1&destination=0%2C0.01&travelmode=driving'],
  [[point('a', 1)], {lat: 1, lng: 2, label: 'My Road'}, 'api=1&destination=0%2C0.01&travelmode=driving&origin=1%2C2'],
  [
    [point('a', 1, {addressText: 'Shop 4'}), point('b', NaN, {addressText: 'B & C'}), point('c', NaN, {addressText: ' Al Wasl '})],
    null,
    'api=1&destination=Al+Wasl&travelmode=driving&waypoints=0%2C0.01%7CB+%26+C',
  ],
])('the link to the directions, case %#', (stops, start, query) => {
  expect(buildNavUrl(stops, start)?.url.split('/maps/dir/?')[1]).toBe(query)
})

function plan(candidates: NearbyPoint[]) {
  const {result} = renderHook(useNearbyRoute)
  act(() => result.current.setStart(0, 0))
  act(() => result.current.setCandidates(candidates))
  return result
}

it('ranks by the distance from the start, and recommends among those that have a position', () => {
  // y has no position but brings its own 5 m and comes first; a and b are both 2224 m away and
  // keep their given order; x has neither and comes last.
  const model = plan([point('x', NaN), point('c', 3), point('y', NaN, {distanceM: 5}), point('a', 2), point('b', -2)])
  expect(ids(model.current.rankedCandidates)).toBe('yabcx')
  act(() => model.current.addToRoute(point('z', 9)))
  // Replaces z with a, b and c. From the start a wins the tie as the earlier, and from there c is
  // 1112 m away but b 4448 m.
  act(() => model.current.recommendNearest())
  expect(ids(model.current.route)).toBe('acb')
  expect(model.current.legs.map(({legM}) => legM)).toEqual([2224, 1112, 5560])
  expect(model.current.totalDistanceM).toBe(8896)
})

it('only a new stop sorts the route', () => {
  const model = plan([point('a', 1), point('b', 2), point('c', 3)])
  const steps: [step: () => void, route: string][] = [
    [() => model.current.recommendNearest(), 'abc'],
    [() => model.current.moveInRoute(0, -1), 'abc'],
    [() => model.current.moveInRoute(2, 3), 'abc'],
    [() => model.current.moveInRoute(2, 0), 'cab'],
    [() => model.current.addToRoute(point('a', 1)), 'cab'],
    [() => model.current.removeFromRoute('b'), 'ca'],
    [() => model.current.setStart(0, 0.001), 'ca'],
    [() => model.current.setCandidates([]), 'ca'],
    [() => model.current.addToRoute(point('x', NaN)), 'acx'],
  ]
  // One `act` for each step, so that the next reads `model.current` after a render and not with
  // the old stops or start.
  for (const [step, route] of steps) {
    act(step)
    expect(ids(model.current.route)).toBe(route)
  }
  // From 0.001 to 0.01 degrees is 1001 m, from a to c two hundredths or 2224 m, and x without a
  // position has no leg.
  expect(model.current.legs.map(({legM}) => legM)).toEqual([1001, 2224, null])
})

it('keeps the very same candidates when a stop is added, so that their rows need no drawing', () => {
  const model = plan([point('a', 1), point('b', 2)])
  const before = model.current.rankedCandidates
  act(() => model.current.addToRoute(point('b', 2)))
  expect(model.current.rankedCandidates).toBe(before)
})
