import {render, screen} from '@testing-library/react-native'
import {SocialMessageBubble} from './SocialMessageBubble'

test.each([
  [{msgType: 'image', body: 'My kitchen'}, ['My kitchen']],
  [{msgType: 'image', body: ''}, ['[Image]']],
  [{msgType: 'story_mention'}, ['[File]']],
  [{body: ''}, []],
  [{providerStatus: 'queued'}, []],
  [{direction: 'outbound', providerStatus: 'queued'}, ['Sending']],
  [{direction: 'outbound', providerStatus: 'failed'}, ['Failed — retry']],
] as const)('%j reads %j', (fields, texts) => {
  const item = {kind: 'message', id: 'm1', direction: 'inbound', createdAt: new Date().toISOString(), ...fields} as const
  const rest = {translatable: false, translating: false, translateMaxLength: 0, onRetry() {}, onTranslate() {}}
  render(<SocialMessageBubble item={item} {...rest} />)
  expect(screen.queryAllByText(/kitchen|\[|Sending|Failed/).map(({children}) => children[0])).toEqual(texts)
})
