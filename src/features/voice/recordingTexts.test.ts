import {buildSummaryPreview, joinSummary} from './recordingTexts'

const x = (length: number) => 'x'.repeat(length)
const section = (heading: string, detail: string) => ({heading, points: [{detail}, {title: 'more'}]})

test.each([
  [undefined, 'New', ''],
  [{aiTitle: ' Visit ', transcriptRaw: 'Hello'}, 'Visit', 'Hello'],
  [{aiSections: [section('A', 'a'), section(' ', x(90)), section('B', 'b'), section('C', 'c')]}, 'A · B', `a more ${x(90)} more`],
  [{transcriptRaw: 'Good\nday. And then'}, 'Good\nday.', 'And then'],
  [{transcriptRaw: `${x(39)}。 Rest`}, `${x(28)}…`, 'Rest'],
  [{transcriptRaw: `${x(40)}. Rest`}, `${x(28)}…`, `${x(12)}. Rest`],
  [{transcriptRaw: x(28)}, x(28), ''],
])('the preview of %j', (result, title, body) => {
  expect(buildSummaryPreview({result}, 'New', 'en')).toEqual({title, body})
})

test('a summary brackets its labels and drops empty blocks', () => {
  const blocks = [{label: ' Needs ', body: 'Two units '}, {label: '', body: ' '}, {label: '', body: 'Call'}]
  expect(joinSummary(blocks)).toBe('【Needs】\nTwo units\n\nCall')
})
