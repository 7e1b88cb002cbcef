import * as contacts from 'expo-contacts/legacy'
import {failed, isGranted, passed} from './capabilityResult'

const FIRST_NAME = 'Orvix'
const LAST_NAME = 'Test Contact'
const NAME = `${FIRST_NAME} ${LAST_NAME}`

/** Writes the test contact once; later runs find it. */
export async function checkContactsWriter() {
  if (!(await isGranted(contacts.getPermissionsAsync, contacts.requestPermissionsAsync))) {
    return failed('通讯录权限被拒绝')
  }
  const fields = [contacts.Fields.FirstName, contacts.Fields.LastName]
  const {data} = await contacts.getContactsAsync({name: NAME, fields, pageSize: 1})
  if (data[0]) return passed(`测试联系人已存在（${data[0].id}），没有写入`)

  const id = await contacts.addContactAsync({
    contactType: contacts.ContactTypes.Person,
    name: NAME,
    firstName: FIRST_NAME,
    lastName: LAST_NAME,
    phoneNumbers: [{number: '+971 50 000 0001', label: 'mobile', isPrimary: true}],
  })
  return passed(`已写入测试联系人（${id}），请在系统通讯录中查看`)
}
