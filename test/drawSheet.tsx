import {fireEvent, render, screen, waitFor} from '@testing-library/react-native'
import type {ReactElement} from 'react'
import {PaperProvider} from 'react-native-paper'

// A sheet that has just come takes no taps for a moment; these tests are about what follows.
jest.mock('@/design/sheets/useJustShown', () => ({useJustShown: () => false}))

/** Draws what is or opens a sheet. Import this file before the sheet's own. */
export const drawSheet = (piece: ReactElement) => render(piece, {wrapper: PaperProvider})

/** Taps it as soon as it is there and takes a tap: on a busy machine a form may still be loading. */
export async function tap(role: 'button' | 'radio' | 'checkbox', name: string | RegExp) {
  fireEvent.press(await screen.findByRole(role, {name, disabled: false}))
}

// By their number: Jest takes seconds to describe an element that is still there.
export const untilGone = (text: string) => waitFor(() => expect(screen.queryAllByText(text).length).toBe(0))
