import {act, fireEvent, render, screen} from '@testing-library/react-native'
import {useState} from 'react'
import {Pressable, Text} from 'react-native'
import {SteadyRows} from './SteadyRows'

function Rows() {
  const [ids, setIds] = useState(['a', 'b', 'c'])
  return (
    <SteadyRows ids={ids}>
      {ids.map(id => (
        <Pressable key={id} role="button" onPress={() => setIds(ids.filter(other => other !== id))}>
          <Text>{id}</Text>
        </Pressable>
      ))}
    </SteadyRows>
  )
}

it('takes no tap for half a second after a row has gone', () => {
  jest.useFakeTimers()
  render(<Rows />)
  const tapFirst = () => screen.getAllByRole('button').slice(0, 1).forEach(row => fireEvent.press(row))
  const left = () => screen.getAllByRole('button').length
  tapFirst()
  tapFirst()
  expect(left()).toBe(2)
  act(() => jest.advanceTimersByTime(499))
  tapFirst()
  expect(left()).toBe(2)
  act(() => jest.advanceTimersByTime(1))
  tapFirst()
  expect(left()).toBe(1)
  jest.useRealTimers()
})
