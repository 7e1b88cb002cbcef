import {connectSampleServer, signIn} from '../../../test/sampleClient'
import {uploadSingleFile} from './uploadService'

it.each([
  ['مخطط الطابق 1.pdf', '%D9%85%D8%AE%D8%B7%D8%B7%20%D8%A7%D9%84%D8%B7%D8%A7%D8%A8%D9%82%201.pdf', 'مخطط الطابق 1.pdf'],
  ['1/2 at 50%.pdf', '1_2%20at%2050%25.pdf', '1/2 at 50%.pdf'],
  ['half \uD83D.pdf', 'half%20%EF%BF%BD.pdf', 'half \uFFFD.pdf'],
  ['plan.pdf', 'plan (2).pdf', 'plan (2).pdf'],
])('a file picked as %s and stored as %s is called %s', async (name, filename, shown) => {
  const {control} = connectSampleServer()
  await signIn('layla@orvix.demo')
  control.failNext('/upload/single', {status: 200, body: {code: 0, data: {key: 'k', filename}}})
  expect(await uploadSingleFile({uri: 'data:,plan', name})).toMatchObject({key: 'k', filename: shown})
})
