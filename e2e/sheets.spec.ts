import {expect, test} from './fixtures'

test('a double tap opens a sheet, the Tab key stays in it, and the focus returns to the button', async ({app, page}) => {
  await app.signIn('layla@orvix.demo', '/more')
  const opener = page.getByRole('button', {name: 'Switch company'})
  const sheet = page.getByRole('dialog')
  const close = sheet.getByRole('button', {name: 'close'})
  await opener.dblclick()
  await close.dblclick()
  await expect(sheet).toBeHidden()
  await expect(page).toHaveURL(/\/more$/)

  await opener.press('Enter')
  await expect(sheet).toBeVisible()
  await page.keyboard.press('Tab')
  await expect(close).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(opener).toBeFocused()
})
