import {render, screen} from '@testing-library/react-native'
import {StoredTranscript} from './StoredTranscript'

test("one speaker's hour is drawn by paragraphs, under one head line", () => {
  const transcriptSegments = Array.from({length: 1200}, (_, index) => ({speaker: 0, start: 725.8 + index * 3, text: 'We need two units.'}))
  render(<StoredTranscript result={{transcriptSegments}} />)
  expect(screen.getAllByText(/ · \d+:\d+$/)).toHaveLength(1)
  expect(screen.getByText(/1 · 12:05$/)).toBeTruthy()
  const lengths = screen.getAllByText(/^We need.*units\.$/).map(({props}) => props.children.length)
  expect(Math.max(...lengths)).toBeLessThanOrEqual(1000)
})
