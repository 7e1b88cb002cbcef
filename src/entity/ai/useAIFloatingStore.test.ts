import {useAIFloatingStore} from './useAIFloatingStore'

const now = useAIFloatingStore.getState

it('has an answer unread until the sheet opens or the mode moves on', () => {
  for (const read of [() => now().open(), () => now().setMode('idle')]) {
    now().setMode('result')
    expect(now().hasUnread).toBe(true)
    read()
    expect(now().hasUnread).toBe(false)
  }
})

it('keeps nothing of one opening for the next', () => {
  now().openWithPrompt('Who is Amna?', {customerId: 'c1'})
  now().openWithVoice()
  expect(now()).toMatchObject({sheetOpen: true, voiceMode: true, prefillText: '', openContext: null})
})
