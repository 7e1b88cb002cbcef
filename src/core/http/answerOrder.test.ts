import {createAnswerOrder} from './answerOrder'

it('counts an answer unless a newer change has counted before it', () => {
  const {newestCounts, unchangedCounts, reset} = createAnswerOrder()
  const [look, slow, quick] = [unchangedCounts(), newestCounts(), newestCounts()]
  expect(look()).toBe(true)
  expect([quick(), slow(), look()]).toEqual([true, false, false])

  const late = [newestCounts(), unchangedCounts()]
  reset()
  expect([...late, newestCounts(), unchangedCounts()].map(counts => counts())).toEqual([false, false, true, false])
})
