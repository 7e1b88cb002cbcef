import {checkNewPassword} from './checkNewPassword'

it.each([
  ['', '', '', ['currentRequired', 'newRequired', 'confirmRequired']],
  ['old', '1234567', '1234567', ['newTooShort']],
  ['old', '        ', '        ', []],
  ['old', 'Secret-1', 'secret-1', ['mismatch']],
])('checks the change from "%s" to "%s", repeated "%s"', (oldPassword, newPassword, confirmPassword, errors) => {
  const found = Object.values(checkNewPassword({oldPassword, newPassword, confirmPassword}))
  expect(found).toEqual(errors.map(error => `changePassword.${error}`))
})
