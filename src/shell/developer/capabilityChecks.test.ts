import {checkCameraPicker} from './checkCameraPicker'
import {checkContactsWriter} from './checkContactsWriter'

const mockContacts: {id: string; name: string}[] = []
const mockPick = jest.fn()

jest.mock('expo-contacts/legacy', () => ({
  Fields: {},
  ContactTypes: {},
  getPermissionsAsync: async () => ({granted: true}),
  getContactsAsync: async ({name}: {name: string}) => ({data: mockContacts.filter(contact => contact.name === name)}),
  addContactAsync: async ({name}: {name: string}) => `k${mockContacts.push({id: 'k1', name})}`,
}))
jest.mock('expo-image-picker', () => ({
  requestMediaLibraryPermissionsAsync: async () => ({granted: true}),
  launchImageLibraryAsync: () => mockPick(),
}))

it('writes the test contact once', async () => {
  expect(await checkContactsWriter()).toMatchObject({ok: true, message: expect.stringContaining('已写入')})
  expect(await checkContactsWriter()).toMatchObject({ok: true, message: expect.stringContaining('已存在')})
  expect(mockContacts).toHaveLength(1)
})

it.each([
  [{canceled: true, assets: null}, false, '用户已取消'],
  [{assets: [{uri: 'file:///a/shop.jpg', fileName: 'shop.jpg'}]}, true, '已选择图片：shop.jpg'],
  [{assets: [{uri: `file:///${'x'.repeat(40)}.jpg`}]}, true, `已选择图片：${'x'.repeat(20)}.jpg`],
])('tells what became of the choice %j', async (picked, ok, message) => {
  mockPick.mockResolvedValue(picked)
  expect(await checkCameraPicker()).toEqual({ok, message})
})
